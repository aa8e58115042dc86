namespace Serialization.Binary.DataComponents;

/// <summary>
/// Reads and writes numbers in 16 bits: counts as they are, others as hundredths. Halves are rounded to the even hundredth.
/// </summary>
public static class Hundredths
{
    const float InOne = 100;

    extension(BinaryWriter writer)
    {
        /// <exception cref="InvalidDataException">The number is out of range.</exception>
        public void WriteHundredths(float value)
        {
            var hundredths = MathF.Round(value * InOne, MidpointRounding.ToEven);
            if (hundredths is not (>= short.MinValue and <= short.MaxValue))
                throw new InvalidDataException($"{value} can't be stored: it has to lie between {short.MinValue / InOne} and {short.MaxValue / InOne}");
            writer.Write((short)hundredths);
        }

        /// <summary>Writes an angle from 0 to 360 degrees.</summary>
        public void WriteDegrees(float value) => writer.Write((ushort)MathF.Round(value * InOne, MidpointRounding.ToEven));

        /// <exception cref="InvalidDataException">The count is out of range.</exception>
        public void WriteCount(int count) =>
            writer.Write(count <= ushort.MaxValue ? (ushort)count : throw new InvalidDataException($"{count} are too many: {ushort.MaxValue} can be stored"));
    }

    extension(BinaryReader reader)
    {
        public float ReadHundredths() => reader.ReadInt16() / InOne;

        public float ReadDegrees() => reader.ReadUInt16() / InOne;
    }
}
