using Engine;

namespace Serialization.Binary.Extensions;

/// <summary>Stores which objects are created from a template of the catalogue.</summary>
public sealed class TemplateExtension(SharedSerializeData sharedData) : SerializeBinaryExtensionBase(sharedData)
{
    const int None = -1;

    readonly List<string> _addressList = [];
    int[] _templateAddressIndexes = [];

    public override void GetData()
    {
        _addressList.Clear();
        _templateAddressIndexes = [.. SharedData.Objects.Select(sceneObject => IndexOf(sceneObject.TemplateKey))];
    }

    public override Task ApplyData()
    {
        foreach (var (index, addressIndex) in _templateAddressIndexes.Index())
            if (addressIndex != None)
                SharedData.Objects[index] = App.Current.Catalogue.Make(_addressList[addressIndex]);
        return Task.CompletedTask;
    }

    public override void SaveData(BinaryWriter writer)
    {
        writer.Write(_addressList.Count);
        _addressList.ForEach(writer.Write);
        foreach (var index in _templateAddressIndexes)
            writer.Write(checked((short)index));
    }

    public override void LoadData(BinaryReader reader)
    {
        for (var left = reader.ReadInt32(); left > 0; left--)
            _addressList.Add(reader.ReadString());
        _templateAddressIndexes = [.. SharedData.Objects.Select(_ => (int)reader.ReadInt16())];
    }

    int IndexOf(string address)
    {
        if (address.Length == 0)
            return None;
        if (!_addressList.Contains(address))
            _addressList.Add(address);
        return _addressList.IndexOf(address);
    }
}
