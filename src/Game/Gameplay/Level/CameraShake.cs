using Engine;
using Engine.Drawing;
using Engine.Tweens;
using Data = DataStorage.Data;

namespace Gameplay.Monobehaviors;

/// <summary>Shakes its camera when something heavy hits the board.</summary>
public sealed class CameraShake(Camera camera) : Component
{
    const float Seconds = 0.3f;

    /// <summary>The amplitude of the shake, as a share of half the visible height, which is the camera's zoom.</summary>
    const float Strength = 0.012f;

    protected override void OnEnabled() => Data.Gameplay.OnShakeCamera += Shake;
    protected override void OnDisabled() => Data.Gameplay.OnShakeCamera -= Shake;

    void Shake()
    {
        // A running shake is completed first, so that the camera starts from its original place.
        Tween.CompleteAll(Transform);
        var swing = Strength * camera.Zoom;
        // The board lies in the plane of x and z.
        Transform.ShakePosition(Seconds, new(swing, 0, swing), vibrato: 24).LinkTo(this);
    }
}
