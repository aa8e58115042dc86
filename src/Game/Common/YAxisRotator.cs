using System.Numerics;
using Engine;

namespace Gameplay.Monobehaviors;

/// <summary>Turns something about its own vertical axis for ever.</summary>
public sealed class YAxisRotator : Component
{
    /// <summary>In degrees a second.</summary>
    public float RotationSpeed { get; init; } = 15;

    /// <summary>It turns also while the game's time stands still.</summary>
    public bool UnscaledTime { get; init; }

    protected override void OnFrame()
    {
        var seconds = UnscaledTime ? Time.RealDelta : Time.Delta;
        Transform.LocalRotation *= Quaternion.CreateFromAxisAngle(Vector3.UnitY, float.DegreesToRadians(RotationSpeed * seconds));
    }
}
