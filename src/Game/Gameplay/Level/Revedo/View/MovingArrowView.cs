using System.Numerics;
using Engine;
using Engine.Tasks;
using Gameplay.Configs;
using Gameplay.Level.Revedo.Boosters;
using Infrastructure.JsonLevel;
using Kesh.Services;
using Services;
using Themes;

namespace Gameplay.Level.Revedo.View;

/// <summary>
/// The base class of views that draw and move the arrows of a board. A view is bound to one arrow, moves it when it is tapped,
/// and goes back to the pool when the arrow has left.
/// </summary>
public abstract class MovingArrowView : PoolItemBase, IArrowView, IArrowViewEvents, IArrowViewVisibility, IMovingPoolItem
{
    /// <summary>
    /// The time from a booster's use on an arrow to the end of the arrow's view, in seconds. It matches the time of the hammer's
    /// hit.
    /// </summary>
    protected const float RemovalDelay = 0.6f;

    const float BlinkSeconds = 0.1f;

    static readonly Color BlinkWithoutTheme = new(1, 0, 0);

    /// <summary>Cancels the movement of an arrow that leaves the board.</summary>
    CancellationTokenSource? _cts;

    /// <summary>The colour that the arrow gets after its blink; null if it isn't blinking.</summary>
    Color? _colorAfterBlink;

    public event Action<ArrowPath, bool>? OnResult;
    public event Action? Recolored;

    /// <summary>
    /// Called at each step of an arrow that leaves, with the covered and the total distance. Returns whether the arrow has
    /// reached a blade.
    /// </summary>
    public Func<float, float, bool>? OnUpdateArrowDistance { get; set; }

    public Arrow? Arrow { get; private set; }
    public bool AllowAutoDestroy { get; set; } = true;
    public abstract Transform Head { get; }
    public SceneObject SceneObject => Object;
    public Color CurrentColor { get; private set; }
    public Vector3 Center => Transform.Position + CenterOffset * Transform.LocalScale;

    /// <summary>The middle of the arrow, relative to the view.</summary>
    protected abstract Vector3 CenterOffset { get; }

    /// <summary>The colour theme that was last given to the view.</summary>
    protected ILevelColorTheme? Theme { get; private set; }

    public virtual void Setup(Arrow arrow)
    {
        Arrow = arrow;
        _colorAfterBlink = null;
        AllowAutoDestroy = true;
        arrow.OnInteraction += OnInteraction;
        ReinitBody();
        Get<IHintAnimation>()?.Reset();
    }

    public void Move(Vector3 worldPosition) => Transform.Position = worldPosition - CenterOffset * Transform.LocalScale;

    public abstract void ReinitBody();

    public void SetTargetColor(Color color) => CurrentColor = color;

    public void UpdateColorArrow(bool withAnimation, IReadOnlyList<ArrowPartData>? arrowPartData, ILevelColorTheme? colorTheme)
    {
        Theme = colorTheme ?? Theme;
        // Without a theme, the whole arrow gets the current colour, as while it blinks.
        Recolor(withAnimation, colorTheme is null ? [] : arrowPartData ?? []);
        Recolored?.Invoke();
    }

    public void BlinkOnCollided() => Blink().Forget();

    public abstract bool UpdateArrowVisibility(float currentDistance, float targetDistance, float distanceBetween, Cell? bladePosition = null);

    public void Interrupt() => _cts?.Cancel();

    /// <summary>Ends the view of an arrow that has left. The board then returns it to the pool.</summary>
    public void Dispose()
    {
        var arrow = Arrow;
        Unbind();
        arrow?.OnRemove();
    }

    public override void PrepareSpawn() => Object.Active = true;

    public override void ReturnToPool()
    {
        Unbind();
        Object.Active = false;
    }

    protected override void OnDisabled() => Interrupt();

    /// <summary>Called when the arrow is tapped or a booster removes it.</summary>
    protected abstract void OnInteraction(ArrowPath path);

    /// <param name="ownColors">The cells that have a colour of their own.</param>
    protected abstract void Recolor(bool withAnimation, IReadOnlyList<ArrowPartData> ownColors);

    /// <summary>Releases the arrow and interrupts its movement, which must not affect the view's next arrow.</summary>
    protected virtual void Unbind()
    {
        Interrupt();
        OnUpdateArrowDistance = null;
        if (Arrow != null)
            Arrow.OnInteraction -= OnInteraction;
        Arrow = null;
    }

    protected Color ColorOf(Cell tile, IReadOnlyList<ArrowPartData> ownColors) => Theme?.OwnColorOf(Arrow!, tile, ownColors) ?? CurrentColor;

    /// <summary>Interrupts an escape that is still running, and returns the token for the next one.</summary>
    protected CancellationToken RenewToken()
    {
        Interrupt();
        return (_cts = new()).Token;
    }

    protected void RaiseResult(ArrowPath path, bool moveout) => OnResult?.Invoke(path, moveout);

    /// <summary>
    /// Plays the haptics and the sound of an arrow that flies off. Each arrow of a streak sounds a note higher; after the tenth,
    /// the notes go down to the fourth and up again. Previews of features are silent.
    /// </summary>
    protected static void AnnounceEscape(Arrow arrow)
    {
        ServiceLocator.HapticService.Play(HapticEffectType.MediumImpact);
        if (arrow.IsPreviewMode)
            return;
        // A tap on a blocked arrow may have reset the streak in the meantime.
        var indexInStreak = Math.Max(arrow.controller!.GetCollectedStreak() - 1, 0);
        // The notes are 0 to 9, down to 3, up to 9 and so on.
        var note = indexInStreak < 3 ? indexInStreak : 3 + Math.Abs(6 - (indexInStreak + 3) % 12);
        ServiceLocator.AudioService.Play("Escape", note).Forget();
    }

    /// <summary>Changes the arrow to the colour of blocked arrows, after its blink if it is blinking.</summary>
    protected void TakeLockedColor()
    {
        var locked = ColorsConfig.Instance.GetLockedColor(SaveUtility.DarkTheme);
        if (_colorAfterBlink is null)
            Show(locked);
        else
            _colorAfterBlink = locked;
    }

    async Task Blink()
    {
        var arrow = Arrow;
        var blink = Theme?.CollidedBlinkColor ?? BlinkWithoutTheme;
        _colorAfterBlink ??= CurrentColor;
        Show(blink);
        await Wait.Seconds(BlinkSeconds);
        // The view may draw another arrow by now, or this one may have been given a new colour.
        if (arrow is null || Arrow != arrow || _colorAfterBlink is not { } next)
            return;
        _colorAfterBlink = null;
        if (CurrentColor == blink)
            Show(next);
    }

    void Show(Color color)
    {
        CurrentColor = color;
        UpdateColorArrow(withAnimation: false, arrowPartData: null, colorTheme: null);
    }
}
