using System.Numerics;
using Engine;
using Engine.Drawing;
using Engine.Tweens;
using Data = DataStorage.Data;

namespace Infrastructure;

/// <summary>Moves the view when a level begins and ends. It stands on the rig that carries the camera.</summary>
public sealed class ShowLevelController(ZoomControl pinchCamera) : Component
{
    const float SecondsToCenter = 0.5f, SecondsToPoint = 0.1f;

    /// <summary>A view that is nearer by no more than this, in cells, hides nothing that matters.</summary>
    const float Tolerance = 0.2f;

    /// <summary>How far the player may zoom out once play has begun.</summary>
    float _clampMax;

    float _menuZoomLevel;

    public event Action? OnAnimationFinished;

    /// <summary>The view has come to the board and is the player's now.</summary>
    public bool IsInPlay { get; private set; }

    /// <summary>Nothing of the level lies beyond the edge of the view.</summary>
    public bool IsWholeInSight => pinchCamera.Zoom > _menuZoomLevel - Tolerance;

    public Easing Ease { get; init; } = Engine.Tweens.Ease.Linear;

    /// <summary>The whole board is in sight, and until play begins the player can't zoom out any further.</summary>
    public void Init(float menuZoomLevel)
    {
        (_clampMax, IsInPlay) = (pinchCamera.Maximum, false);
        pinchCamera.Maximum = pinchCamera.Target = _menuZoomLevel = MathF.Max(pinchCamera.Minimum, menuZoomLevel);
    }

    /// <summary>The window has another shape: what was in sight stays so.</summary>
    public void Refit(float menuZoomLevel)
    {
        if (!IsInPlay)
        {
            Init(menuZoomLevel);
            return;
        }
        // Small boards are seen from no nearer than others.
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

    /// <param name="offset">The zoom to go to, as a share of the farthest one.</param>
    public Task MoveCameraToCenterLevel(float offset) => Move(pinchCamera.Maximum * offset, Vector3.Zero, SecondsToCenter);

    public Task MoveCameraTo(Vector3 point) => Move(pinchCamera.Maximum, point, SecondsToPoint);

    async Task Move(float zoom, Vector3 point, float seconds)
    {
        // The view may still be on its way to an arrow that somebody was shown.
        Tween.EndAll(Transform);
        await new TweenSequence().Append(Zoom(zoom)).Join(Transform.TweenLocalPosition(point, seconds)).LinkTo(this);
    }

    Tween Zoom(float target)
    {
        var start = pinchCamera.Target;
        return Tween.Float(0, 1, Data.Configs.Camera.TimeMoveShowLevel, Approach).Ease(Ease).LinkTo(this);

        // The limits change with the window. Without them there would be a jump at the end.
        void Approach(float share) => pinchCamera.Target = float.Lerp(start, Math.Clamp(target, pinchCamera.Minimum, pinchCamera.Maximum), share);
    }
}
