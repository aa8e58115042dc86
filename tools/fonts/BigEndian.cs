using System.Buffers.Binary;

/// <summary>A stream that writes big-endian numbers, as used in fonts.</summary>
sealed class BigEndian : MemoryStream
{
    public void Write16(int value) => Write([(byte)(value >> 8), (byte)value]);

    public void Write32(uint value)
    {
        Write16((int)(value >> 16));
        Write16((int)value);
    }

    /// <summary>Adds zeros until the length is a multiple of four, as each part of a font must begin at one.</summary>
    public void FillUp()
    {
        while (Length % 4 != 0)
            WriteByte(0);
    }

    public static ushort Read16(ReadOnlySpan<byte> data, int at) => BinaryPrimitives.ReadUInt16BigEndian(data[at..]);
    public static uint Read32(ReadOnlySpan<byte> data, int at) => BinaryPrimitives.ReadUInt32BigEndian(data[at..]);
}
