using Engine;
using Serialization.Binary.DataComponents;

namespace Serialization.Binary.Extensions;

/// <summary>How objects are turned in the world. Most aren't, and have no record.</summary>
public sealed class RotationExtension : SerializeBinaryExtensionBase
{
    const float Noticeable = 0.1f;

    readonly List<(int ObjectIndex, RotationData Data)> _datas = [];

    public RotationExtension(SharedSerializeData sharedData) : base(sharedData) => IsNeedSave = false;

    public override void GetData()
    {
        foreach (var (index, scene) in SharedData.Objects.Index())
            // One that stands upright on something turned would turn with it.
            if (IsTurned(scene!.Transform) || scene.Transform != SharedData.Root && IsTurned(scene.Transform.Parent!))
                _datas.Add((index, new(scene.Transform.Rotation)));
        IsNeedSave |= _datas.Count > 0;
    }

    public override Task ApplyData()
    {
        foreach (var (index, data) in _datas)
            SharedData.Objects[index]!.Transform.Rotation = data.Rotation;
        return Task.CompletedTask;
    }

    public override void SaveData(BinaryWriter writer)
    {
        writer.WriteCount(_datas.Count);
        foreach (var (index, data) in _datas)
        {
            writer.Write((ushort)index);
            data.SaveData(writer);
        }
    }

    public override void LoadData(BinaryReader reader)
    {
        for (var left = reader.ReadUInt16(); left > 0; left--)
            _datas.Add((reader.ReadUInt16(), new(reader)));
    }

    static bool IsTurned(Transform transform) => transform.Euler.LengthSquared() > Noticeable;
}
