using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine.Saving;

/// <summary>
/// Converts a store to bytes and back: a signature, a checksum of all that follows, and the values. Strings are written as raw
/// UTF-16, so that even invalid ones, such as half an emoji, are read back unchanged.
/// </summary>
static class StoreFormat
{
    const uint Signature = 0x3153564B; // "KVS1"
    const int HeadBytes = 8;

    public static byte[] Write(KeyValuePair<string, StoredValue>[] values)
    {
        using var stream = new MemoryStream();
        using var writer = new BinaryWriter(stream);
        writer.Write(Signature);
        writer.Write(0); // replaced by the checksum
        writer.Write(values.Length);
        foreach (var (key, value) in values)
        {
            writer.Write((byte)value.Kind);
            WriteText(writer, key);
            writer.Write(value.Bits);
            WriteText(writer, value.Text);
        }
        var bytes = stream.ToArray();
        BitConverter.TryWriteBytes(bytes.AsSpan(sizeof(uint)), ChecksumOf(bytes));
        return bytes;
    }

    /// <exception cref="InvalidDataException">The bytes are damaged or incomplete.</exception>
    public static Dictionary<string, StoredValue> Read(byte[] bytes)
    {
        if (bytes.Length < HeadBytes || BitConverter.ToUInt32(bytes) != Signature || BitConverter.ToUInt32(bytes, sizeof(uint)) != ChecksumOf(bytes))
            throw new InvalidDataException("It is damaged");
        using var reader = new BinaryReader(new MemoryStream(bytes, HeadBytes, bytes.Length - HeadBytes));
        var count = reader.ReadInt32();
        var values = new Dictionary<string, StoredValue>(count);
        for (var i = 0; i < count; i++)
        {
            var kind = (ValueKind)reader.ReadByte();
            values.Add(ReadText(reader), new(kind, reader.ReadInt32(), ReadText(reader)));
        }
        return values;
    }

    static uint ChecksumOf(ReadOnlySpan<byte> bytes)
    {
        var sum = uint.MaxValue;
        foreach (var value in bytes[HeadBytes..])
            sum = BitOperations.Crc32C(sum, value);
        return sum;
    }

    static void WriteText(BinaryWriter writer, string text)
    {
        writer.Write(text.Length);
        writer.Write(MemoryMarshal.AsBytes(text.AsSpan()));
    }

    static string ReadText(BinaryReader reader) =>
        new(MemoryMarshal.Cast<byte, char>(reader.ReadBytes(reader.ReadInt32() * sizeof(char))));
}
