namespace Serialization.Binary.Extensions;

public sealed class NameExtension(SharedSerializeData sharedData) : SerializeBinaryExtensionBase(sharedData)
{
    string[] _names = [];

    public override void GetData() => _names = [.. SharedData.Objects.Select(static sceneObject => sceneObject.Name)];

    public override Task ApplyData()
    {
        foreach (var (index, name) in _names.Index())
            SharedData.Objects[index].Name = name;
        return Task.CompletedTask;
    }

    public override void SaveData(BinaryWriter writer) => Array.ForEach(_names, writer.Write);

    public override void LoadData(BinaryReader reader) => _names = [.. SharedData.Objects.Select(_ => reader.ReadString())];
}
