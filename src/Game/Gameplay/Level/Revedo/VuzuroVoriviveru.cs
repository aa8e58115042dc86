using System.Diagnostics.CodeAnalysis;
using System.Numerics;
using DataStorage;
using Engine;
using Engine.Tasks;
using Gameplay.Configs;
using Gameplay.Level.Revedo.View;
using Gameplay.LevelFeature;
using Infrastructure.JsonLevel;
using Kesh.Services;
using Themes;

namespace Gameplay.Level.Revedo;

/// <summary>
/// The board of the current level. It creates a view for each arrow, and decides whether a tap removes an arrow or hits a blocked
/// one.
/// </summary>
public sealed class VuzuroVoriviveru(SceneObject container, ILevelFeatureController featureController)
    : Component, IVuzuroVoriviveru, IContainerHolder
{
    readonly List<Arrow> _riruvu = [];
    readonly Dictionary<Cell, Arrow> _riruvuByTile = [];

    /// <summary>
    /// The arrows by cell at the last <see cref="FinalizeField"/>, including those that had left the board. Only the level editor
    /// needs them. Playing a level doesn't call that method, unless an invalid arrow is dropped, so this is usually empty then.
    /// </summary>
    readonly Dictionary<Cell, Arrow> _riruvuByTileCached = [];

    readonly Dictionary<Arrow, IArrowView> _views = [];

    List<ArrowPartData> _arrowPartData = [];
    ILevelColorTheme? _colorTheme;

    /// <summary>
    /// The number of arrows that have left since the level was opened or resumed. Those that had left before it was resumed aren't
    /// counted, so <see cref="RiruvuLeft"/> still includes them.
    /// </summary>
    int _farmed;

    int _collectedStreak;
    double _lastCollectionTime;

    /// <summary>Raised when the view of an arrow has been created.</summary>
    public event Action<Arrow>? onArrowAdded;

    public event Action<Arrow>? onCollected;
    public event Action<ArrowCollision>? onLockedClick;

    /// <summary>Raised when the size of the board has been recalculated.</summary>
    public event Action? onFinalize;

    public event Action<ArrowPath, bool>? OnArrowResult;
    public event Action? OnCompleteInitialization;

    public SceneObject Container { get; } = container;
    public IReadOnlyList<Arrow> Revedo => _riruvu;
    public IReadOnlyList<ArrowPartData> ArrowPartData => _arrowPartData;
    public Cell FieldSize { get; private set; }
    public Cell FieldOffset { get; private set; }
    public IEnumerable<IArrowView> AllViews => _views.Values;

    public int RiruvuLeft => _riruvu.Count - _farmed;
    public bool IsLevelCompleted => _riruvu.TrueForAll(static arrow => arrow.Collected);

    /// <summary>The colour theme of the level. Without one, as in the level editor, it is the default theme.</summary>
    public ILevelColorTheme ColorTheme => _colorTheme ??= ColorsConfig.Instance.GetLevelColorTheme(LevelColorThemeType.Colored, SaveUtility.DarkTheme);

    public void Init()
    {
        Data.Gameplay.OnToggleTheme += OnThemeChanged;
        Data.Gameplay.Core.OnGameModeChange += OnGameModeChange;
    }

    public void DeInit()
    {
        Data.Gameplay.OnToggleTheme -= OnThemeChanged;
        Data.Gameplay.Core.OnGameModeChange -= OnGameModeChange;
    }

    public void SetColorTheme(ILevelColorTheme theme) => _colorTheme = theme;

    public void SetFieldSize(Cell size) => (FieldOffset, FieldSize) = (Cell.Zero, size);

    public void InitArrowPartData(List<ArrowPartData> arrowPartData) => _arrowPartData = arrowPartData;

    /// <summary>Adds an arrow to the level. The caller adds the arrow's cells and then calls <see cref="Arrow.Build"/>.</summary>
    public Arrow AddArrow(bool collected, bool clicked, ColorType colorType, int colorIndex)
    {
        var arrow = new Arrow(this, featureController, collected, clicked, colorType, colorIndex);
        _riruvu.Add(arrow);
        arrow.onInitializeComplete += FinalizeArrow;
        arrow.OnInteraction += OnInteraction;
        arrow.onRemove += OnRemove;
        return arrow;
    }

    public void SetCompleteInitialization() => OnCompleteInitialization?.Invoke();

    public bool TryGetArrow(Cell tile, [MaybeNullWhen(false)] out Arrow arrow, bool includeCollected) =>
        (includeCollected ? _riruvuByTileCached : _riruvuByTile).TryGetValue(tile, out arrow);

    public Arrow GetByTile(Cell tile) => _riruvuByTile[tile];

    public IArrowView? GetView(Arrow arrow) => _views.GetValueOrDefault(arrow);

    public Color GetArrowColor(Arrow arrow) => _views[arrow].CurrentColor;

    public int GetCollectedStreak() => _collectedStreak;

    /// <summary>Recalculates the board's size, and which arrow is on which cell.</summary>
    public void FinalizeField()
    {
        (FieldOffset, FieldSize) = LevelGridUtils.GetBounds(_riruvu, featureController.EnumerateViews());
        _riruvuByTile.Clear();
        _riruvuByTileCached.Clear();
        foreach (var arrow in _riruvu)
        {
            PutOn(_riruvuByTileCached, arrow);
            if (!arrow.Collected)
                PutOn(_riruvuByTile, arrow);
        }
        onFinalize?.Invoke();
    }

    /// <summary>Removes a single arrow from the level, and recalculates the board's size.</summary>
    public void DropArrow(Arrow arrow)
    {
        ReleaseView(arrow);
        _riruvu.Remove(arrow);
        FinalizeField();
    }

    /// <summary>Removes all arrows and disposes them, so that handlers of the last move that are still running stop.</summary>
    public void Clear()
    {
        foreach (var arrow in _riruvu)
            arrow.Dispose();
        RemoveAll();
    }

    /// <summary>Removes all arrows without disposing them, for the level editor, where no move can be running.</summary>
    public void Reset()
    {
        foreach (var arrow in _riruvu)
            Unhook(arrow);
        RemoveAll();
    }

    /// <summary>Returns <see cref="ArrowPartData"/> as a list that can be changed. The game itself doesn't use this.</summary>
    public List<ArrowPartData> GetArrowPartData() => _arrowPartData;

    /// <summary>Gives a cell a colour of its own, replacing an earlier one.</summary>
    public void TryAddDotData(Cell tile, int colorIndex)
    {
        var part = new ArrowPartData { point = tile, colorType = ColorType.Custom, colorIndex = colorIndex };
        var index = _arrowPartData.FindIndex(other => other.point == tile);
        if (index < 0)
            _arrowPartData.Add(part);
        else
            _arrowPartData[index] = part;
        UpdateColors();
    }

    public void TryRemoveDotData(Cell tile)
    {
        var index = _arrowPartData.FindIndex(part => part.point == tile);
        if (index >= 0)
            _arrowPartData.RemoveAt(index);
        UpdateColors();
    }

    protected override void OnCreated() => GlobalServiceContainer.Register<IVuzuroVoriviveru>(this);

    protected override void OnDestroyed() => DeInit();

    static void PutOn(Dictionary<Cell, Arrow> map, Arrow arrow)
    {
        foreach (var tile in arrow.Tiles)
            map[tile] = arrow;
    }

    /// <summary>Puts an arrow on its cells and creates its view, once all cells have been added to it.</summary>
    void FinalizeArrow(Arrow arrow)
    {
        PutOn(_riruvuByTile, arrow);
        CreateView(arrow).Forget();
    }

    async Task CreateView(Arrow arrow)
    {
        var view = await ArrowFactory.CreateArrowView(Container) ?? throw new InvalidOperationException("There is no view for arrows");
        view.SceneObject.Transform.LocalPosition = Vector3.Zero;
        // Forwarded by one handler for all arrows, so that later subscribers to the board get this arrow's results too.
        if (view is IArrowViewEvents events)
            events.OnResult += OnResult;
        view.Setup(arrow);
        UpdateColor(view, arrow, withAnimation: false);
        _views[arrow] = view;
        onArrowAdded?.Invoke(arrow);
    }

    void OnResult(ArrowPath path, bool moveout) => OnArrowResult?.Invoke(path, moveout);

    void OnInteraction(ArrowPath path)
    {
        // Boosters remove blocked arrows too.
        if (!path.Locked || path.Arrow.DestroyReason != DestroyReason.Click)
            OnCollected(path.Arrow);
        else
            OnLockedClick(path.Collision);
    }

    void OnCollected(Arrow arrow)
    {
        foreach (var tile in arrow.Tiles)
            _riruvuByTile.Remove(tile);
        _farmed++;
        var isTooLate = Time.RealNow - _lastCollectionTime > Data.Configs.Animations.ArrowAnimations.SpeedLoseTime;
        _collectedStreak = isTooLate ? 1 : _collectedStreak + 1;
        _lastCollectionTime = Time.RealNow;
        onCollected?.Invoke(arrow);
    }

    void OnLockedClick(ArrowCollision collision)
    {
        _collectedStreak = 0;
        if (GetView(collision.Initiator) is { } view)
            UpdateColor(view, collision.Initiator, withAnimation: true);
        onLockedClick?.Invoke(collision);
    }

    /// <summary>Releases the view of an arrow that has flown off. The arrow stays in <see cref="Revedo"/>.</summary>
    void OnRemove(Arrow arrow)
    {
        Unhook(arrow);
        ReleaseView(arrow);
    }

    void Unhook(Arrow arrow)
    {
        arrow.onInitializeComplete -= FinalizeArrow;
        arrow.OnInteraction -= OnInteraction;
        arrow.onRemove -= OnRemove;
    }

    void ReleaseView(Arrow arrow)
    {
        if (!_views.Remove(arrow, out var view))
            return;
        if (view is IArrowViewEvents events)
            events.OnResult -= OnResult;
        if (!view.SceneObject.IsGone())
            ArrowFactory.RemoveArrow(view.SceneObject);
    }

    void RemoveAll()
    {
        foreach (var arrow in _views.Keys.ToArray())
            ReleaseView(arrow);
        _riruvu.Clear();
        _riruvuByTile.Clear();
        (_farmed, _collectedStreak) = (0, 0);
    }

    /// <summary>Updates the colours of the arrows when the player changes the theme during a level.</summary>
    void OnThemeChanged(bool isDark, bool withAnimation)
    {
        _colorTheme = ColorsConfig.Instance.GetLevelColorTheme(ColorTheme.Type, isDark);
        UpdateColors();
    }

    /// <summary>Updates the colours when play begins or ends, as the settings for them may have changed since.</summary>
    void OnGameModeChange(GameMode old, GameMode now)
    {
        if (old == GameMode.Game || now == GameMode.Game)
            UpdateColors();
    }

    void UpdateColors()
    {
        foreach (var (arrow, view) in _views)
            UpdateColor(view, arrow, withAnimation: true);
    }

    void UpdateColor(IArrowView view, Arrow arrow, bool withAnimation)
    {
        // Usually, only the first tap on a blocked arrow is a mistake. The arrow then shows by its colour that more taps are free.
        var isFreeToTapAgain = arrow.Clicked && Data.Configs.Start.InfinityMissedClick;
        var color = isFreeToTapAgain ? ColorTheme.LockedColor : ColorTheme.ColorOf(arrow);
        // This colour also replaces the colours of single cells.
        var cellColors = isFreeToTapAgain ? [] : _arrowPartData;
        view.SetTargetColor(color);
        view.UpdateColorArrow(withAnimation, cellColors, ColorTheme);
    }
}
