using Serialization.Binary.DataComponents;

namespace Serialization.Binary.Extensions;

/// <summary>Stores the positions of the objects in world space.</summary>
public sealed class PositionExtension(SharedSerializeData sharedData) : SerializeBinaryExtensionBase(sharedData)
{
    PositionData[] _datas = [];

    public override void GetData() => _datas = [.. SharedData.Objects.Select(static sceneObject => new PositionData(sceneObject.Transform.Position))];

    public override Task ApplyData()
    {
        foreach (var (index, data) in _datas.Index())
            SharedData.Objects[index].Transform.Position = data.Position;
        return Task.CompletedTask;
    }

    public override void SaveData(BinaryWriter writer)
    {
        foreach (var data in _datas)
            data.SaveData(writer);
    }

    public override void LoadData(BinaryReader reader) => _datas = [.. SharedData.Objects.Select(_ => new PositionData(reader))];
}
