using System.Numerics;
using DataStorage;
using Engine;
using Engine.Drawing;
using Gameplay.Level.Dots;
using Gameplay.Level.Revedo;
using Gameplay.Level.Revedo.View;

namespace Services.Input;

/// <summary>
/// Finds the arrow that a tap on the board is meant for. Fingers are thicker than arrows, so this considers all arrows within the
/// configured distances, which can be 0. It chooses the nearest one that can fly out, or else the nearest one.
/// </summary>
public sealed class ArrowInputAssist(InputServiceEvents input, VuzuroVoriviveru vuzuroVoriviveru, DotsController dotsController) : Component
{
    readonly List<IArrowView> _candidates = [];
    readonly List<Collider> _touched = [];

    /// <summary>The <see cref="InputServiceEvents.PressTime"/> of the last tap that was handled.</summary>
    double _lastHandledTime = double.NegativeInfinity;

    Vector2 _lastHandledPosition;

    /// <summary>The layers of the arrows as a bit mask; 0 for all layers.</summary>
    public int ArrowLayer { get; init; }

    int LayerMask => ArrowLayer == 0 ? HitTest.AllLayers : ArrowLayer;

    protected override void OnCreated() => App.Current.Pointer.CanUseBoard = static () => !Data.Gameplay.Core.BlockArrowInput;
    protected override void OnEnabled() => input.Clicked += OnClicked;
    protected override void OnDisabled() => input.Clicked -= OnClicked;

    void OnClicked(Vector2 screenPosition)
    {
        if (Data.Gameplay.Core.BlockArrowInput || Camera.Main is not { } camera)
            return;
        if (IsBounce(screenPosition))
            return;
        (_lastHandledTime, _lastHandledPosition) = (input.PressTime, screenPosition);
        var ray = camera.RayThrough(screenPosition);
        if (!TryProjectOnField(ray, out var distance))
            return;

        var point = ray.At(distance);
        ServiceLocator.TapEffectService.ShowEffect(point);
        FindCandidates(ray, distance, point);
        if (ServiceLocator.BoosterHammer is { IsWaitArrow: true } hammer)
            hammer.SetArrowClicked(PickNearest(point)?.Arrow, point);
        else
            PickBestByPointPriority(point)?.Arrow!.OnClick();
    }

    /// <summary>
    /// Returns whether the device has reported one press twice. Two taps in different places can seem as close in time after the
    /// game has hung, but both count.
    /// </summary>
    bool IsBounce(Vector2 position) =>
        input.PressTime - _lastHandledTime < Data.Configs.Input.ClickDebounce
        && Vector2.Distance(position, _lastHandledPosition) <= input.MmToPx(input.ClickToleranceMM);

    /// <summary>
    /// Computes the distance along the ray to the board. Returns false if the board isn't in front of the camera.
    /// </summary>
    bool TryProjectOnField(Ray ray, out float distance)
    {
        var grid = dotsController.GridRoot;
        var descent = Vector3.Dot(ray.Direction, grid.Up);
        distance = Maths.Near(descent, 0) ? 0 : Vector3.Dot(grid.Position - ray.Origin, grid.Up) / descent;
        return distance > 0;
    }

    void FindCandidates(Ray ray, float distance, Vector3 point)
    {
        var config = Data.Configs.Input;
        _candidates.Clear();
        // The ray continues behind the board's plane, so that it doesn't miss an arrow that lies slightly behind it.
        AddViewOf(HitTest.Ray(ray, distance + Math.Max(dotsController.CellSize, 0) * config.ExtraRaypadCells, LayerMask));
        HitTest.Sphere(point, config.PickRadiusWorld, _touched, LayerMask);
        foreach (var collider in _touched)
            AddViewOf(collider);
        if (_candidates.Count == 0)
            AddGridNeighborsAround(point, config.GridNeighborRadius);
    }

    void AddViewOf(Collider? collider)
    {
        if (collider?.Object.FindAbove<IArrowView>() is { Arrow.Collected: false } view && !_candidates.Contains(view))
            _candidates.Add(view);
    }

    void AddGridNeighborsAround(Vector3 point, int radius)
    {
        dotsController.WorldToCell(point, out var cell);
        foreach (var view in vuzuroVoriviveru.AllViews)
            if (view.Arrow is { Collected: false } arrow && arrow.Tiles.Any(tile => Math.Abs(tile.X - cell.X) + Math.Abs(tile.Y - cell.Y) <= radius))
                _candidates.Add(view);
    }

    /// <summary>Returns the nearest arrow, even if it is blocked.</summary>
    IArrowView? PickNearest(Vector3 point) => _candidates.MinBy(view => DistancePointToArrowTiles(point, view));

    /// <summary>Returns the nearest arrow that can fly out, or the nearest one if all are blocked.</summary>
    IArrowView? PickBestByPointPriority(Vector3 point) =>
        _candidates.Where(static view => !ArrowPathBuilder.Build(view.Arrow!).Locked).MinBy(view => DistancePointToArrowTiles(point, view))
        ?? PickNearest(point);

    float DistancePointToArrowTiles(Vector3 point, IArrowView view) =>
        view.Arrow!.Tiles.Select(tile => Vector3.Distance(point, dotsController.CellToWorldCenter(tile))).DefaultIfEmpty(float.PositiveInfinity).Min();
}
