using System.Numerics;

namespace Serialization.Binary.DataComponents;

public readonly record struct PositionData(Vector3 Position)
{
    public PositionData(BinaryReader reader) : this(new Vector3(reader.ReadHundredths(), reader.ReadHundredths(), reader.ReadHundredths())) { }

    public void SaveData(BinaryWriter writer)
    {
        writer.WriteHundredths(Position.X);
        writer.WriteHundredths(Position.Y);
        writer.WriteHundredths(Position.Z);
    }
}
