using System.Numerics;
using Engine;

namespace Gameplay.Monobehaviors;

/// <summary>Rotates its object about the vertical axis endlessly. No object of the game does so yet.</summary>
public sealed class YAxisRotator : Component
{
    /// <summary>The speed, in degrees a second.</summary>
    public float RotationSpeed { get; init; } = 15;

    /// <summary>Whether the speed ignores the game's time scale.</summary>
    public bool UnscaledTime { get; init; }

    protected override void OnFrame()
    {
        var seconds = UnscaledTime ? Time.RealDelta : Time.Delta;
        Transform.LocalRotation *= Quaternion.CreateFromAxisAngle(Vector3.UnitY, float.DegreesToRadians(RotationSpeed * seconds));
    }
}
