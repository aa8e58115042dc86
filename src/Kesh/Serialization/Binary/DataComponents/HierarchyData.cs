namespace Serialization.Binary.DataComponents;

/// <summary>The parent of an object.</summary>
/// <param name="ParentIndex">The index of the parent among the stored objects; negative if there is no parent.</param>
/// <param name="ParentNameInsideTemplate">The names from that object down to the actual parent, if a template has created the
/// parent; otherwise empty.</param>
public readonly record struct HierarchyData(int ParentIndex, string ParentNameInsideTemplate = "")
{
    public HierarchyData(BinaryReader reader) : this(reader.ReadInt16(), reader.ReadString()) { }

    public void SaveData(BinaryWriter writer)
    {
        writer.Write(checked((short)ParentIndex));
        writer.Write(ParentNameInsideTemplate);
    }
}
