using System.Numerics;
using DataStorage;
using Engine;
using Engine.Drawing;
using Engine.Windowing;
using Gameplay.Level.Dots;
using Gameplay.Level.Revedo;
using Gameplay.Level.Revedo.View;

namespace Services.Input;

/// <summary>
/// Finds the arrow that a tap on the board is meant for. The mouse and a pen select the arrow under them. A finger is thicker than an
/// arrow and hides it, so a finger on a blocked arrow selects a free one beside it.
/// </summary>
public sealed class ArrowInputAssist(InputServiceEvents input, VuzuroVoriviveru vuzuroVoriviveru, DotsController dotsController) : Component
{
    /// <summary>
    /// How far a finger can be from the middle of the cell that it is meant for, in millimetres. On most touch screens, these are really
    /// 6 to 9, as systems report too few dots per inch. Players who zoom in until the cells are larger get what they touch.
    /// </summary>
    const float FarthestMiss = 10;

    /// <summary>The maximum time between the two presses of a double tap, in seconds.</summary>
    const float DoubleTapSeconds = 0.4f;

    readonly List<IArrowView> _candidates = [];
    readonly List<Collider> _touched = [];

    /// <summary>The last tap that was handled.</summary>
    Tap _lastHandled = Tap.None;

    /// <summary>The last tap that removed an arrow or was for the hammer.</summary>
    Tap _lastRemoval = Tap.None;

    /// <summary>The layers of the arrows as a bit mask; 0 for all layers.</summary>
    public int ArrowLayer { get; init; }

    /// <summary>Whether a finger has made the current tap, and not the mouse while a finger rests on the screen.</summary>
    static bool IsFinger => App.Current.Input.Touches.Any(static touch => touch.Phase == TouchPhase.Ended);

    int LayerMask => ArrowLayer == 0 ? HitTest.AllLayers : ArrowLayer;

    protected override void OnCreated() => App.Current.Pointer.CanUseBoard = static () => !Data.Gameplay.Core.BlockArrowInput;
    protected override void OnEnabled() => input.Clicked += OnClicked;
    protected override void OnDisabled() => input.Clicked -= OnClicked;

    void OnClicked(Vector2 screenPosition)
    {
        if (Data.Gameplay.Core.BlockArrowInput || Camera.Main is not { } camera)
            return;
        var tap = new Tap(input.PressTime, screenPosition);
        // The device may have reported one press twice.
        if (IsRepeated(_lastHandled, tap, Data.Configs.Input.ClickDebounce))
            return;
        _lastHandled = tap;
        var ray = camera.RayThrough(screenPosition);
        if (!TryProjectOnField(ray, out var distance))
            return;

        var point = ray.At(distance);
        ServiceLocator.TapEffectService.ShowEffect(point);
        FindCandidates(ray, distance, point);
        if (ServiceLocator.BoosterHammer is { IsWaitArrow: true } hammer)
        {
            hammer.SetArrowClicked(PickNearest(point)?.Arrow, point);
            _lastRemoval = tap;
        }
        // The second tap of a double tap may hit an arrow beside the one that has just left, but doesn't bump it.
        else if (PickBestByPointPriority(point)?.Arrow is { } arrow && !(IsBlocked(arrow) && IsRepeated(_lastRemoval, tap, DoubleTapSeconds)))
        {
            arrow.OnClick();
            if (arrow.Collected)
                _lastRemoval = tap;
        }
    }

    /// <summary>
    /// Returns whether a tap follows an earlier one within these seconds, and in the same place. Two taps in different places can seem as
    /// close in time after the game has hung, but both count.
    /// </summary>
    bool IsRepeated(Tap earlier, Tap tap, float seconds) =>
        tap.Time - earlier.Time < seconds && Vector2.Distance(tap.Position, earlier.Position) <= input.MmToPx(input.ClickToleranceMM);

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
        // A tap exactly between two arrows touches both.
        HitTest.Sphere(point, radius: 0, _touched, LayerMask);
        foreach (var collider in _touched)
            AddViewOf(collider);
        if (_candidates.Count == 0)
            AddGridNeighborsAround(point, config.GridNeighborRadius);
        else if (IsFinger)
            AddMissed(point);
    }

    /// <summary>
    /// Adds the arrow that a finger on another one may have missed, which is the nearest other one. If there were several, players who never
    /// look could try them all with one tap. For the same reason, a finger beside all arrows selects none.
    /// </summary>
    void AddMissed(Vector3 point)
    {
        var reach = Math.Min(Data.Configs.Input.PickRadiusWorld, input.MmToPx(FarthestMiss) / Camera.Main!.View.PixelsPerUnit);
        var others = vuzuroVoriviveru.AllViews.Where(view => view.Arrow is { Collected: false } && !_candidates.Contains(view));
        if (others.MinBy(view => DistancePointToArrowTiles(point, view)) is { } nearest && DistancePointToArrowTiles(point, nearest) <= reach)
            _candidates.Add(nearest);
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
        _candidates.Where(static view => !IsBlocked(view.Arrow!)).MinBy(view => DistancePointToArrowTiles(point, view))
        ?? PickNearest(point);

    static bool IsBlocked(Arrow arrow) => ArrowPathBuilder.Build(arrow).Locked;

    float DistancePointToArrowTiles(Vector3 point, IArrowView view) =>
        view.Arrow!.Tiles.Select(tile => Vector3.Distance(point, dotsController.CellToWorldCenter(tile))).DefaultIfEmpty(float.PositiveInfinity).Min();

    /// <param name="Time">The <see cref="InputServiceEvents.PressTime"/>.</param>
    readonly record struct Tap(double Time, Vector2 Position)
    {
        public static readonly Tap None = new(double.NegativeInfinity, default);
    }
}
