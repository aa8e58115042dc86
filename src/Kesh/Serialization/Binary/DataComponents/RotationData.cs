using System.Numerics;
using Engine;

namespace Serialization.Binary.DataComponents;

/// <summary>A rotation, stored as three angles.</summary>
public readonly record struct RotationData(Quaternion Rotation)
{
    public RotationData(BinaryReader reader) : this(Maths.FromEuler(new(reader.ReadDegrees(), reader.ReadDegrees(), reader.ReadDegrees()))) { }

    /// <summary>Converts an angle of at least -360 degrees to the equivalent one that isn't negative.</summary>
    public static float Cycle360(float angle) => angle < 0 ? angle + 360 : angle;

    public void SaveData(BinaryWriter writer)
    {
        var angles = Maths.ToEuler(Rotation);
        writer.WriteDegrees(Cycle360(angles.X));
        writer.WriteDegrees(Cycle360(angles.Y));
        writer.WriteDegrees(Cycle360(angles.Z));
    }
}
