using Engine;

namespace Serialization.Binary.DataComponents;

/// <summary>A colour in 32 bits, with red in the lowest 8, for serialization extensions that store colours.</summary>
public readonly record struct ColorData
{
    readonly int _color;

    public ColorData(Color color) => _color = Pack(color.R) | Pack(color.G) << 8 | Pack(color.B) << 16 | Pack(color.A) << 24;

    public ColorData(BinaryReader reader) => _color = reader.ReadInt32();

    public Color Color => new(Unpack(0), Unpack(8), Unpack(16), Unpack(24));

    public void SaveData(BinaryWriter writer) => writer.Write(_color);

    static int Pack(float channel) => Maths.Round(Math.Clamp(channel, 0, 1) * byte.MaxValue);

    float Unpack(int shift) => (float)(_color >> shift & byte.MaxValue) / byte.MaxValue;
}
