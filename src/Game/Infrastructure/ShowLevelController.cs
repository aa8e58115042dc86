using System.Numerics;
using Engine;
using Engine.Drawing;
using Engine.Tweens;
using Data = DataStorage.Data;

namespace Infrastructure;

/// <summary>
/// Animates the view at the start and end of a level. The larger the zoom, the more of the level is visible. Belongs to the
/// object that carries the camera.
/// </summary>
public sealed class ShowLevelController(ZoomControl pinchCamera) : Component
{
    const float SecondsToCenter = 0.5f, SecondsToPoint = 0.1f;

    /// <summary>How much smaller than the whole level the view may be, in cells, to count as showing all of it.</summary>
    const float Tolerance = 0.2f;

    /// <summary>The largest zoom after play has started.</summary>
    float _clampMax;

    float _menuZoomLevel;

    public event Action? OnAnimationFinished;

    /// <summary>Whether the opening animation is over and the player can move the view.</summary>
    public bool IsInPlay { get; private set; }

    /// <summary>Whether the whole level is visible.</summary>
    public bool IsWholeInSight => pinchCamera.Zoom > _menuZoomLevel - Tolerance;

    public Easing Ease { get; init; } = Engine.Tweens.Ease.Linear;

    /// <summary>
    /// Shows the whole board, and keeps the player from zooming out further until play starts. Call this right after
    /// the limits of the zoom are set: it replaces the maximum until then.
    /// </summary>
    public void Init(float menuZoomLevel)
    {
        (_clampMax, IsInPlay) = (pinchCamera.Maximum, false);
        pinchCamera.Maximum = pinchCamera.Target = _menuZoomLevel = MathF.Max(pinchCamera.Minimum, menuZoomLevel);
    }

    /// <summary>
    /// Adapts the zoom to a new window size, so that the same part of the board stays visible. Call this right after the limits
    /// of the zoom are set for that size.
    /// </summary>
    public void Refit(float menuZoomLevel)
    {
        if (!IsInPlay)
        {
            Init(menuZoomLevel);
            return;
        }
        // For small boards, the minimum zoom applies.
        menuZoomLevel = MathF.Max(pinchCamera.Minimum, menuZoomLevel);
        pinchCamera.Widen(menuZoomLevel / _menuZoomLevel);
        (_clampMax, _menuZoomLevel) = (pinchCamera.Maximum, menuZoomLevel);
    }

    public async Task ShowLevel(float delay)
    {
        await Zoom(MathF.Max(pinchCamera.Minimum, Data.Configs.Camera.TargetZoomShow)).Delay(delay);
        pinchCamera.Maximum = _clampMax;
        IsInPlay = true;
        OnAnimationFinished?.Invoke();
    }

    /// <param name="offset">The target zoom, as a share of the largest one.</param>
    public Task MoveCameraToCenterLevel(float offset) => Move(pinchCamera.Maximum * offset, Vector3.Zero, SecondsToCenter);

    public Task MoveCameraTo(Vector3 point) => Move(pinchCamera.Maximum, point, SecondsToPoint);

    async Task Move(float zoom, Vector3 point, float secondsToPoint)
    {
        // The view may still be moving to an arrow, for example after a hint.
        Tween.EndAll(Transform);
        await new TweenSequence().Append(Zoom(zoom)).Join(Transform.TweenLocalPosition(point, secondsToPoint)).LinkTo(this);
    }

    /// <summary>Changes the zoom. This takes the configured time, however long the view moves meanwhile.</summary>
    Tween Zoom(float target)
    {
        var start = pinchCamera.Target;
        return Tween.Float(0, 1, Data.Configs.Camera.TimeMoveShowLevel, Approach).Ease(Ease).LinkTo(this);

        // Clamps in every frame, as the limits change with the window's size. Otherwise the zoom would jump at the end.
        void Approach(float share) => pinchCamera.Target = float.Lerp(start, Math.Clamp(target, pinchCamera.Minimum, pinchCamera.Maximum), share);
    }
}
