using Engine;
using Serialization.Binary.DataComponents;

namespace Serialization.Binary.Extensions;

/// <summary>Stores a property only for the objects at which it differs from its default value.</summary>
public abstract class SparseExtension<TData> : SerializeBinaryExtensionBase
{
    readonly List<(int ObjectIndex, TData Data)> _datas = [];

    private protected SparseExtension(SharedSerializeData sharedData) : base(sharedData) => IsNeedSave = false;

    public override void GetData()
    {
        foreach (var (index, sceneObject) in SharedData.Objects.Index())
            if (!IsDefault(sceneObject.Transform))
                _datas.Add((index, Read(sceneObject.Transform)));
        IsNeedSave |= _datas.Count > 0;
    }

    public override Task ApplyData()
    {
        foreach (var (index, data) in _datas)
            Apply(data, SharedData.Objects[index].Transform);
        return Task.CompletedTask;
    }

    public override void SaveData(BinaryWriter writer)
    {
        writer.WriteCount(_datas.Count);
        foreach (var (index, data) in _datas)
        {
            writer.Write((ushort)index);
            Save(data, writer);
        }
    }

    public override void LoadData(BinaryReader reader)
    {
        for (var left = reader.ReadUInt16(); left > 0; left--)
            _datas.Add((reader.ReadUInt16(), Load(reader)));
    }

    private protected abstract bool IsDefault(Transform transform);
    private protected abstract TData Read(Transform transform);
    private protected abstract void Apply(TData data, Transform transform);
    private protected abstract void Save(TData data, BinaryWriter writer);
    private protected abstract TData Load(BinaryReader reader);
}
