namespace Serialization.Binary.Extensions;

/// <summary>Handles one kind of data: collects it from the scene, writes and reads it, and applies it to the scene.</summary>
public abstract class SerializeBinaryExtensionBase(SharedSerializeData sharedData)
{
    public SharedSerializeData SharedData { get; } = sharedData;

    /// <summary>Whether there is anything to write.</summary>
    public bool IsNeedSave { get; protected set; } = true;

    public virtual void GetData() { }

    public virtual Task ApplyData() => Task.CompletedTask;

    public virtual void SaveData(BinaryWriter writer) { }

    public virtual void LoadData(BinaryReader reader) { }

    /// <inheritdoc cref="IsNeedSave"/>
    public bool HasData() => IsNeedSave;
}
