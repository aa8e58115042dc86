using System.Numerics;

namespace Serialization.Binary.DataComponents;

/// <summary>A point in two dimensions, for extensions that level tools add.</summary>
public readonly record struct Vector2Data(Vector2 Position)
{
    public Vector2Data(BinaryReader reader) : this(new Vector2(reader.ReadHundredths(), reader.ReadHundredths())) { }

    public void SaveData(BinaryWriter writer)
    {
        writer.WriteHundredths(Position.X);
        writer.WriteHundredths(Position.Y);
    }
}
