using System.Numerics;
using Engine;
using Engine.Drawing;
using Engine.Tweens;

namespace Infrastructure;

/// <summary>
/// Sets the limits for zooming and panning, depending on the level's size. A zoom is half the height of the visible area between
/// the panels, in cells.
/// </summary>
public sealed class LevelZoomController(Camera camera, PanControl dragCamera, ZoomControl pinchCamera) : Component
{
    /// <summary>How much further than the whole board the player can zoom out, in cells.</summary>
    const float MaxZoomOffset = 1;

    /// <summary>
    /// How much further the view can move up and down, in cells, if curtains fade out the edges of the board.
    /// </summary>
    const float AdditionalPositionZWithCurtains = 1;

    /// <summary>A point this close to the middle of the view counts as centred, as a share of the window.</summary>
    const float NearMiddle = 0.05f;

    Cell _size;
    float _aspect;
    bool _useCurtains;

    /// <summary>How far the view can move beyond the board's edge, as a share of the zoom. The game itself leaves it at 0.</summary>
    public float PercentOffset { get; init; }

    /// <param name="configMaxZoom">The largest zoom of the player; 0 or less to use the one that shows the whole board.</param>
    /// <param name="padding">The size of the visible area, as a multiple of the board's size.</param>
    /// <param name="menuZoomLevel">The zoom that shows the whole board.</param>
    public void Init(Cell size, float deadZone, float configMaxZoom, bool useCurtains, float padding, out float menuZoomLevel)
    {
        _size = size;
        _useCurtains = useCurtains;
        _aspect = camera.Aspect;
        menuZoomLevel = MathF.Max(size.Y / 2f, size.X / 2f / _aspect) * padding;
        dragCamera.DeadZone = deadZone;
        pinchCamera.Maximum = MaxZoomOffset + MathF.Max(configMaxZoom > 0 ? configMaxZoom : menuZoomLevel, pinchCamera.Minimum);
    }

    /// <summary>Disables or enables panning and zooming by the player. Running animations of the view continue.</summary>
    public void BlockCamera(bool state) => dragCamera.Enabled = pinchCamera.TakesInput = !state;

    /// <summary>Updates how far the view can move: the smaller the zoom, the further.</summary>
    public void UpdateScale(float minScale, float maxScale, float scale)
    {
        // Until play begins, the largest zoom is the one that shows the whole board, but at least the smallest zoom. For a small
        // board, both are equal. The first call after that sets how far the view can move.
        var isZoomFixed = Maths.Near(minScale, maxScale);
        if (isZoomFixed)
            return;
        var additionalZ = _useCurtains ? AdditionalPositionZWithCurtains : 0;
        var limit = new Vector3(MaxDistance(_size.X, scale * _aspect), 0, MaxDistance(_size.Y, scale) + additionalZ);
        if (dragCamera.Max == limit)
            return;
        (dragCamera.Min, dragCamera.Max) = (-limit, limit);
        // After the window was widened, a board that was dragged aside may fit again.
        dragCamera.StayInside();

        float MaxDistance(int cells, float visible) => MathF.Max(MathF.Max(cells / 2f - visible, 0) + scale * PercentOffset, 0);
    }

    /// <summary>
    /// Moves the view until this point is in the middle, or as close as the limits allow. Does nothing if the point is already
    /// near the middle.
    /// </summary>
    public void LookAt(Vector3 point, float seconds)
    {
        Tween.EndAll(Transform);
        var distance = camera.WorldToViewport(point) - camera.WorldToViewport(camera.Transform.Position);
        if (MathF.Abs(distance.X) < NearMiddle && MathF.Abs(distance.Y) < NearMiddle)
            return;
        var target = ClampPosition(point);
        // If the board's full height is visible, keep it so, even where the limits allow moving further for the curtains.
        if (_size.Y / 2f <= pinchCamera.Zoom)
            target.Z = 0;
        var move = Transform.TweenPosition(target, seconds).Ease(Ease.InOutSine).LinkTo(this);
        var zoom = pinchCamera.Target;
        // Stops as soon as the player drags the board or zooms.
        move.OnStep(() =>
        {
            if (dragCamera.IsDragging || pinchCamera.Target != zoom)
                move.End();
        });
    }

    /// <summary>Returns the nearest position within the limits.</summary>
    public Vector3 ClampPosition(Vector3 position) => Vector3.Max(dragCamera.Min, Vector3.Min(dragCamera.Max, position));

    protected override void OnEnabled() => pinchCamera.Updated += OnUpdated;
    protected override void OnDisabled() => pinchCamera.Updated -= OnUpdated;

    void OnUpdated(ZoomControl zoom) => UpdateScale(zoom.Minimum, zoom.Maximum, zoom.Zoom);
}
