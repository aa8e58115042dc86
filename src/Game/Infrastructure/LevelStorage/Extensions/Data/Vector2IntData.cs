using Engine;
using Serialization.Binary.DataComponents;

namespace Infrastructure.LevelStorage.Extensions.Data;

/// <summary>A cell in the binary format, stored like other positions. The game itself doesn't use it.</summary>
public readonly record struct Vector2IntData(Cell Position)
{
    public Vector2IntData(BinaryReader reader) : this(new Cell((int)reader.ReadHundredths(), (int)reader.ReadHundredths())) { }

    public void SaveData(BinaryWriter writer)
    {
        writer.WriteHundredths(Position.X);
        writer.WriteHundredths(Position.Y);
    }
}
