using System.Numerics;
using Engine;
using Engine.Drawing;
using Engine.Tasks;
using Gameplay.Level.Revedo.Boosters;
using Infrastructure.JsonLevel;
using Kesh.Services;
using Look;
using Themes;

namespace Gameplay.Level.Revedo.View;

/// <summary>
/// Draws an arrow as one line with round bends. Its points are the middles of the arrow's cells, the tail's first.
/// </summary>
public sealed partial class LineRendererArrowView : PoolItemBase, IArrowView, IArrowViewEvents, IArrowViewVisibility, IMovingPoolItem
{
    /// <summary>The line ends so far before the middle of the head's cell.</summary>
    const float HeadOffset = 0.3f;

    const float BlinkSeconds = 0.1f;

    static readonly Color BlinkWithoutTheme = new(1, 0, 0);

    Color _targetColor;
    Vector3 _initialCenterOffset;
    ILevelColorTheme? _lastAppliedColorTheme;

    public event Action<ArrowPath, bool>? OnResult;

    public Func<float, float, bool>? OnUpdateArrowDistance { get; set; }

    public Arrow? Arrow { get; private set; }
    public bool AllowAutoDestroy { get; set; } = true;
    public Transform Head => _headTransform;
    public SceneObject SceneObject => Object;
    public Color CurrentColor => _targetColor;
    public Vector3 Center => Transform.Position + _initialCenterOffset * Transform.LocalScale;

    public void Setup(Arrow arrow)
    {
        Arrow = arrow;
        _isAnimatingMoveOut = _isAnimatingMoveLocked = false;
        arrow.OnInteraction += OnInteraction;
        InitArrowPath(arrow);
        Get<IHintAnimation>()?.Reset();
    }

    public void Move(Vector3 worldPosition) => Transform.Position = worldPosition - _initialCenterOffset * Transform.LocalScale;

    public void ReinitBody()
    {
        if (Arrow != null)
            InitArrowPath(Arrow);
    }

    public void SetTargetColor(Color color) => _targetColor = color;

    /// <summary>The whole arrow takes the colour of its tail's cell; it has no motion to show.</summary>
    public void UpdateColorArrow(bool withAnimation, IReadOnlyList<ArrowPartData>? arrowPartData, ILevelColorTheme? colorTheme)
    {
        _lastAppliedColorTheme = colorTheme ?? _lastAppliedColorTheme;
        Show(colorTheme != null && Arrow != null && arrowPartData?.FirstOrDefault(part => part.point == Arrow.Tiles[^1]) is { } tail
            ? colorTheme.GetArrowColor(tail.colorType, tail.colorIndex, Arrow.direction, Arrow.Tiles.Count, true, true)
            : _targetColor);
    }

    public void BlinkOnCollided() => Blink().Forget();

    public bool UpdateArrowVisibility(float currentDistance, float targetDistance, float distanceBetween, Cell? bladePosition = null) =>
        _lineRendererArrowPath.UpdateVisibility(distanceBetween);

    /// <summary>The arrow has left for good: the board gives the view back to the pool.</summary>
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

    /// <summary>Nothing that still runs for this arrow may touch the next one.</summary>
    void Unbind()
    {
        HideTrailEffects();
        Interrupt();
        _bounce?.Cancel();
        OnUpdateArrowDistance = null;
        if (Arrow != null)
            Arrow.OnInteraction -= OnInteraction;
        Arrow = null;
    }

    void InitArrowPath(Arrow arrow)
    {
        var points = BuildArrowPoints(arrow);
        _lineRendererArrowPath.Initialize(points);
        _headTransform.Object.Active = true;
        UpdateHeadTransform();
        _initialCenterOffset = points.Aggregate(Vector3.Add) / points.Count;
        RemoveColliders();
        foreach (var tile in arrow.Tiles)
            Object.Add(new BoxCollider { Centre = ToPoint(tile) });
    }

    void RemoveColliders()
    {
        foreach (var collider in Object.FindAll<BoxCollider>(inactiveToo: true))
            collider.Destroy();
    }

    static List<Vector3> BuildArrowPoints(Arrow arrow)
    {
        var points = arrow.Tiles.Select(ToPoint).ToList();
        points[0] -= HeadOffset * ToPoint(arrow.direction.GetOffset());
        points.Reverse();
        return points;
    }

    void UpdateArrowDistance(float distance)
    {
        _lineRendererArrowPath.UpdateArrowDistance(distance);
        UpdateHeadTransform();
    }

    void UpdateHeadTransform()
    {
        if (!_lineRendererArrowPath.HasPath)
            return;
        _headTransform.LocalPosition = _lineRendererArrowPath.HeadPosition;
        _headTransform.Rotation = _lineRendererArrowPath.GetHeadRotationWorld();
        _trailTransform.LocalPosition = _lineRendererArrowPath.TailPosition;
    }

    /// <summary>A blocked arrow has a core in the colour of the ground, so that one needn't see colours to know it.</summary>
    void Show(Color color)
    {
        _lineRendererColorHandler.Initialize([color]);
        var line = _lineRendererArrowPath.LR;
        line.CoreWidth = color == _lastAppliedColorTheme?.LockedColor ? ArrowShapes.CoreWidth : 0;
        line.CoreColor = Theme.Ground.Now.WithAlpha(ArrowShapes.CoreOpacity);
    }

    async Task Blink()
    {
        var (arrow, before) = (Arrow, _targetColor);
        var blink = _lastAppliedColorTheme?.CollidedBlinkColor ?? BlinkWithoutTheme;
        _targetColor = blink;
        UpdateColorArrow(false, null, null);
        await Wait.Seconds(BlinkSeconds);
        // The bounce may have given the arrow its new colour meanwhile.
        if (arrow is null || Arrow != arrow || _targetColor != blink)
            return;
        _targetColor = before;
        UpdateColorArrow(false, null, null);
    }

    static Vector3 ToPoint(Cell tile) => new(tile.X, 0, tile.Y);
}
