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
    /// The time for which an arrow stays visible after a booster was used on it, in seconds. The hammer hits it at the end.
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
    /// Called at each step of an arrow that leaves, with the cells that it has covered so far and the cells of its whole flight.
    /// Returns true if a blade on the way is already cutting the arrow.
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
        if (colorTheme is null)
        {
            // Only a theme knows the cells' own colours.
            Repaint(withAnimation, ownColors: []);
            return;
        }
        Theme = colorTheme;
        Repaint(withAnimation, arrowPartData ?? []);
    }

    public void BlinkOnCollided() => Blink().Forget();

    /// <summary>Hides the part of the arrow that has flown into a blade. Returns whether any of the arrow is still visible.</summary>
    /// <param name="currentDistance">The distance that the arrow has covered.</param>
    /// <param name="targetDistance">The total distance of the arrow's flight.</param>
    /// <param name="distanceBetween">The distance from the cell in front of the arrow to the blade.</param>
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

    /// <summary>Lets a blade on the way hide what has flown into it. Returns whether the arrow has reached the blade.</summary>
    /// <param name="distance">The number of cells that the arrow has covered.</param>
    /// <param name="total">The number of cells of its whole flight.</param>
    protected bool CutAtBlade(float distance, float total) => OnUpdateArrowDistance?.Invoke(distance, total) == true;

    protected Color ColorOf(Cell tile, IReadOnlyList<ArrowPartData> ownColors) => Theme?.OwnColorOf(Arrow!, tile, ownColors) ?? CurrentColor;

    /// <summary>Interrupts an escape that is still running, and returns the token for the next one.</summary>
    protected CancellationToken RenewToken()
    {
        Interrupt();
        return (_cts = new()).Token;
    }

    protected void RaiseResult(ArrowPath path, bool moveout) => OnResult?.Invoke(path, moveout);

    /// <summary>
    /// Plays the haptics and the sound of an arrow that flies off. The sound's note depends on the arrow's place in its streak.
    /// Previews of features are silent.
    /// </summary>
    protected static void AnnounceEscape(Arrow arrow)
    {
        ServiceLocator.HapticService.Play(HapticEffectType.MediumImpact);
        if (arrow.IsPreviewMode)
            return;
        // A tap on a blocked arrow may have reset the streak in the meantime.
        var indexInStreak = Math.Max(arrow.controller!.GetCollectedStreak() - 1, 0);
        ServiceLocator.AudioService.Play("Escape", NoteOf(indexInStreak)).Forget();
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

    /// <summary>Returns a note from 0 to 9. The notes of a streak rise to 9, then fall to 3, rise to 9 again, and so on.</summary>
    static int NoteOf(int indexInStreak)
    {
        const int Highest = 9, Turn = 3, Range = Highest - Turn;
        if (indexInStreak <= Highest)
            return indexInStreak;
        var sinceHighest = (indexInStreak - Highest) % (2 * Range);
        return Turn + Math.Abs(Range - sinceHighest);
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

    /// <summary>Gives the whole arrow one colour.</summary>
    void Show(Color color)
    {
        CurrentColor = color;
        Repaint(withAnimation: false, ownColors: []);
    }

    void Repaint(bool withAnimation, IReadOnlyList<ArrowPartData> ownColors)
    {
        Recolor(withAnimation, ownColors);
        Recolored?.Invoke();
    }
}
