using System.Numerics;
using Serialization.Binary.DataComponents;

namespace Serialization.Binary.Extensions;

/// <summary>How large objects are within their parents. Those of the usual size have no record.</summary>
public sealed class ScaleExtension : SerializeBinaryExtensionBase
{
    readonly List<(int ObjectIndex, ScaleData Data)> _datas = [];

    public ScaleExtension(SharedSerializeData sharedData) : base(sharedData) => IsNeedSave = false;

    public override void GetData()
    {
        foreach (var (index, scene) in SharedData.Objects.Index())
            if (scene!.Transform.LocalScale is var scale && scale != Vector3.One)
                _datas.Add((index, new(scale)));
        IsNeedSave |= _datas.Count > 0;
    }

    public override Task ApplyData()
    {
        foreach (var (index, data) in _datas)
            SharedData.Objects[index]!.Transform.LocalScale = data.Scale;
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
}
