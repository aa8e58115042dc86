using Engine;
using Engine.Drawing;
using Engine.Tweens;
using Data = DataStorage.Data;

namespace Gameplay.Monobehaviors;

/// <summary>Lets its camera tremble when something heavy hits the board.</summary>
public sealed class CameraShake(Camera camera) : Component
{
    const float Seconds = 0.3f;

    /// <summary>Of what the camera sees.</summary>
    const float Strength = 0.012f;

    protected override void OnEnabled() => Data.Gameplay.OnShakeCamera += Shake;
    protected override void OnDisabled() => Data.Gameplay.OnShakeCamera -= Shake;

    void Shake()
    {
        // One that still trembles comes back to its place first.
        Tween.CompleteAll(Transform);
        var swing = Strength * camera.Zoom;
        Transform.ShakePosition(Seconds, new(swing, 0, swing), vibrato: 24).LinkTo(this);
    }
}
