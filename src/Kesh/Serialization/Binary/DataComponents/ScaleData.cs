using System.Numerics;

namespace Serialization.Binary.DataComponents;

public readonly record struct ScaleData(Vector3 Scale)
{
    public ScaleData(BinaryReader reader) : this(new Vector3(reader.ReadHundredths(), reader.ReadHundredths(), reader.ReadHundredths())) { }

    public void SaveData(BinaryWriter writer)
    {
        writer.WriteHundredths(Scale.X);
        writer.WriteHundredths(Scale.Y);
        writer.WriteHundredths(Scale.Z);
    }
}
