using System.Numerics;
using Engine;
using Engine.Drawing;
using Engine.Tweens;

namespace Infrastructure;

/// <summary>
/// Works out from a level's size how far the player may zoom and move the view. Zooms are half the view's height, in cells;
/// the view is what the panels leave free.
/// </summary>
public sealed class LevelZoomController(Camera camera, PanControl dragCamera, ZoomControl pinchCamera) : Component
{
    /// <summary>A little beyond the whole board.</summary>
    const float MaxZoomOffset = 1;

    const float AdditionalPositionZWithCurtains = 1;

    /// <summary>As a share of the window.</summary>
    const float NearMiddle = 0.05f;

    Cell _size;
    float _aspect;
    bool _useCurtains;

    /// <summary>How far the view may go beyond the board's edge, as a share of the zoom.</summary>
    public float PercentOffset { get; init; }

    /// <param name="configMaxZoom">The farthest that the player may zoom out; below zero, the whole board decides.</param>
    /// <param name="padding">The room that the board gets, as a multiple of its size.</param>
    /// <param name="menuZoomLevel">The zoom at which the whole board is in sight.</param>
    public void Init(Cell size, float deadZone, float configMaxZoom, bool useCurtains, float padding, out float menuZoomLevel)
    {
        (_size, _useCurtains, _aspect) = (size, useCurtains, camera.Aspect);
        menuZoomLevel = MathF.Max(size.Y / 2f, size.X / 2f / _aspect) * padding;
        dragCamera.DeadZone = deadZone;
        pinchCamera.Maximum = MaxZoomOffset + MathF.Max(configMaxZoom > 0 ? configMaxZoom : menuZoomLevel, pinchCamera.Minimum);
    }

    /// <summary>Keeps the player from moving the view, which may still be on its way to the board.</summary>
    public void BlockCamera(bool state) => dragCamera.Enabled = pinchCamera.TakesInput = !state;

    /// <summary>The nearer the view, the further it may go.</summary>
    public void UpdateScale(float minScale, float maxScale, float scale)
    {
        if (Maths.Near(minScale, maxScale))
            return;
        var edge = new Vector3(Beyond(_size.X, scale * _aspect), 0, Beyond(_size.Y, scale) + (_useCurtains ? AdditionalPositionZWithCurtains : 0));
        if (dragCamera.Max == edge)
            return;
        (dragCamera.Min, dragCamera.Max) = (-edge, edge);
        // In a wider window, a board that was dragged aside may fit again.
        dragCamera.StayInside();

        float Beyond(int cells, float seen) => MathF.Max(MathF.Max(cells / 2f - seen, 0) + scale * PercentOffset, 0);
    }

    /// <summary>Brings a point of the board into the middle of the view, as near as the view may go. One that is there already stays.</summary>
    public void LookAt(Vector3 point, float seconds)
    {
        Tween.EndAll(Transform);
        var strayed = camera.WorldToViewport(point) - camera.WorldToViewport(camera.Transform.Position);
        if (MathF.Abs(strayed.X) < NearMiddle && MathF.Abs(strayed.Y) < NearMiddle)
            return;
        var place = ClampPosition(point);
        // A board that is all in sight stays so, though the player may move it for the sake of the curtains.
        if (_size.Y / 2f <= pinchCamera.Zoom)
            place.Z = 0;
        var move = Transform.TweenPosition(place, seconds).Ease(Ease.InOutSine).LinkTo(this);
        // The player may take the view in hand meanwhile.
        move.OnStep(() =>
        {
            if (dragCamera.IsDragging)
                move.End();
        });
    }

    /// <summary>The nearest place to which the view may go.</summary>
    public Vector3 ClampPosition(Vector3 position) => Vector3.Max(dragCamera.Min, Vector3.Min(dragCamera.Max, position));

    protected override void OnEnabled() => pinchCamera.Updated += OnUpdated;
    protected override void OnDisabled() => pinchCamera.Updated -= OnUpdated;

    void OnUpdated(ZoomControl zoom) => UpdateScale(zoom.Minimum, zoom.Maximum, zoom.Zoom);
}
