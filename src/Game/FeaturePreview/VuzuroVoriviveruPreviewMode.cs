using System.Diagnostics.CodeAnalysis;
using System.Numerics;
using Engine;
using Engine.Tasks;
using Gameplay.Configs;
using Gameplay.Level.Revedo;
using Gameplay.Level.Revedo.View;
using Infrastructure.JsonLevel;
using Themes;

namespace FeaturePreview;

/// <summary>Manages the arrows of a demonstration. They follow the game's rules, but nothing is counted, saved or won.</summary>
public sealed class VuzuroVoriviveruPreviewMode(LevelSceneContext levelSceneContext) : IVuzuroVoriviveru, IDisposable
{
    readonly List<Arrow> _riruvu = [];

    public event Action<ArrowPath, bool>? OnArrowResult;
    public event Action<Arrow>? onCollected;
    public event Action<ArrowCollision>? onLockedClick;
    public event Action? OnCompleteInitialization;

    public IReadOnlyList<Arrow> Revedo => _riruvu;
    public IReadOnlyList<ArrowPartData> ArrowPartData { get; set; } = [];
    public Dictionary<Arrow, IArrowView> ArrowViews { get; } = [];

    /// <summary>The arrow on each cell. Arrows that have left aren't included.</summary>
    public Dictionary<Cell, Arrow> RiruvuByTile { get; } = [];

    public int RiruvuLeft => 0;
    public bool IsLevelCompleted => false;
    public Cell FieldSize => levelSceneContext.FieldSize;
    public Cell FieldOffset => levelSceneContext.FieldOffset;
    public ILevelColorTheme ColorTheme => ColorsConfig.Instance.GetLevelColorTheme(LevelColorThemeType.Colored, SaveUtility.DarkTheme);

    public Arrow GetByTile(Cell tile) => RiruvuByTile[tile];
    public void DropArrow(Arrow arrow) { }
    public IArrowView? GetView(Arrow arrow) => ArrowViews.GetValueOrDefault(arrow);
    public Color GetArrowColor(Arrow arrow) => ArrowViews[arrow].CurrentColor;
    public int GetCollectedStreak() => 0;
    public void SetCompleteInitialization() => OnCompleteInitialization?.Invoke();

    public bool TryGetArrow(Cell tile, [MaybeNullWhen(false)] out Arrow arrow, bool includeCollected) => RiruvuByTile.TryGetValue(tile, out arrow);

    /// <summary>
    /// Adds an arrow without cells. The caller adds these, also to <see cref="RiruvuByTile"/>, and then calls
    /// <see cref="Arrow.Build"/>.
    /// </summary>
    public Arrow AddArrow(bool collected, bool clicked, ColorType colorType, int colorIndex)
    {
        var arrow = new Arrow(this, levelSceneContext.LevelFeaturesController, collected, clicked, colorType, colorIndex, isPreviewMode: true);
        _riruvu.Add(arrow);
        arrow.onInitializeComplete += FinalizeArrow;
        arrow.OnInteraction += OnInteraction;
        arrow.onRemove += OnRemoveArrow;
        return arrow;
    }

    /// <summary>Moves the arrow to the end of the list, so that it is tapped after all others.</summary>
    public void MoveToEnd(Arrow arrow)
    {
        _riruvu.Remove(arrow);
        _riruvu.Add(arrow);
    }

    public void Clear()
    {
        foreach (var arrow in _riruvu)
            arrow.Dispose();
        foreach (var arrow in ArrowViews.Keys.ToArray())
            ReleaseView(arrow);
        _riruvu.Clear();
        RiruvuByTile.Clear();
    }

    public void Dispose() => Clear();

    void FinalizeArrow(Arrow arrow) => CreateView(arrow).Forget();

    async Task CreateView(Arrow arrow)
    {
        var view = await ArrowFactory.CreateArrowView(levelSceneContext.VisualRoot) ?? throw new InvalidOperationException("There is no view for arrows");
        if (arrow.Disposed)
        {
            ArrowFactory.RemoveArrow(view.SceneObject);
            return;
        }
        (view.SceneObject.Transform.LocalPosition, view.SceneObject.Transform.LocalScale) = (Vector3.Zero, Vector3.One);
        if (view is IArrowViewEvents events)
            events.OnResult += OnResult;
        view.Setup(arrow);
        var theme = ColorTheme;
        view.SetTargetColor(theme.ColorOf(arrow));
        ArrowViews[arrow] = view;
        view.UpdateColorArrow(withAnimation: false, ArrowPartData, theme);
    }

    void OnResult(ArrowPath path, bool moveout) => OnArrowResult?.Invoke(path, moveout);

    void OnInteraction(ArrowPath path)
    {
        if (path.Locked)
        {
            onLockedClick?.Invoke(path.Collision);
            return;
        }
        foreach (var tile in path.Arrow.Tiles)
            RiruvuByTile.Remove(tile);
        onCollected?.Invoke(path.Arrow);
    }

    void OnRemoveArrow(Arrow arrow)
    {
        arrow.onInitializeComplete -= FinalizeArrow;
        arrow.OnInteraction -= OnInteraction;
        arrow.onRemove -= OnRemoveArrow;
        ReleaseView(arrow);
    }

    void ReleaseView(Arrow arrow)
    {
        if (!ArrowViews.Remove(arrow, out var view) || view.SceneObject.IsGone())
            return;
        (view as IMovingPoolItem)?.Interrupt();
        if (view is IArrowViewEvents events)
            events.OnResult -= OnResult;
        ArrowFactory.RemoveArrow(view.SceneObject);
    }
}
