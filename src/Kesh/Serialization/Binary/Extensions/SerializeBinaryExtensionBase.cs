namespace Serialization.Binary.Extensions;

/// <summary>Owns one kind of record: it collects it from the scene, writes and reads it, and gives it back to the scene.</summary>
public abstract class SerializeBinaryExtensionBase(SharedSerializeData sharedData)
{
    public SharedSerializeData SharedData { get; } = sharedData;

    /// <summary>There is something to write.</summary>
    public bool IsNeedSave { get; protected set; } = true;

    public virtual void GetData() { }

    public virtual Task ApplyData() => Task.CompletedTask;

    public virtual void SaveData(BinaryWriter writer) { }

    public virtual void LoadData(BinaryReader reader) { }

    public bool HasData() => IsNeedSave;
}
