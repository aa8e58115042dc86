namespace Serialization.Binary.DataComponents;

/// <summary>Numbers that are stored in 16 bits: as hundredths, halves rounded to the even one.</summary>
public static class Hundredths
{
    const float InOne = 100;

    extension(BinaryWriter writer)
    {
        /// <exception cref="InvalidDataException">It is too large: read back, it would be another number.</exception>
        public void WriteHundredths(float value)
        {
            var hundredths = MathF.Round(value * InOne, MidpointRounding.ToEven);
            if (hundredths is not (>= short.MinValue and <= short.MaxValue))
                throw new InvalidDataException($"{value} can't be stored: it has to lie between {short.MinValue / InOne} and {short.MaxValue / InOne}");
            writer.Write((short)hundredths);
        }

        /// <summary>An angle from 0 to 360 degrees.</summary>
        public void WriteDegrees(float value) => writer.Write((ushort)MathF.Round(value * InOne, MidpointRounding.ToEven));

        /// <exception cref="InvalidDataException">There are more than can be counted.</exception>
        public void WriteCount(int count) =>
            writer.Write(count <= ushort.MaxValue ? (ushort)count : throw new InvalidDataException($"{count} are too many: {ushort.MaxValue} can be stored"));
    }

    extension(BinaryReader reader)
    {
        public float ReadHundredths() => reader.ReadInt16() / InOne;

        public float ReadDegrees() => reader.ReadUInt16() / InOne;
    }
}
