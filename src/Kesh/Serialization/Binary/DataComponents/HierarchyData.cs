namespace Serialization.Binary.DataComponents;

/// <summary>The parent of an object.</summary>
/// <param name="ParentIndex">The parent's place among the objects; below zero there is none.</param>
/// <param name="ParentNameInsideTemplate">The names from that parent down to the real one, when the template has brought it along.</param>
public readonly record struct HierarchyData(int ParentIndex, string ParentNameInsideTemplate = "")
{
    public HierarchyData(BinaryReader reader) : this(reader.ReadInt16(), reader.ReadString()) { }

    public void SaveData(BinaryWriter writer)
    {
        writer.Write(checked((short)ParentIndex));
        writer.Write(ParentNameInsideTemplate);
    }
}
