using Engine;
using Serialization.Binary.Extensions;

namespace Serialization.Binary;

/// <summary>
/// Converts a tree of scene objects to binary data or back, for level tools: the game's own levels are JSON texts. Each instance
/// can be used only once. The data refers to extensions by their index in the list, so new ones must be added at the end.
/// </summary>
public sealed class LevelBinarySerializer
{
    readonly SharedSerializeData _sharedData = new();
    readonly List<SerializeBinaryExtensionBase> _extensions = [];
    readonly List<SerializeBinaryExtensionBase> _activeExtensions = [];
    readonly PositionExtension _positions;

    public LevelBinarySerializer()
    {
        _positions = new(_sharedData);
        AddExtensions(
            new ObjectExtension(_sharedData),
            new TemplateExtension(_sharedData),
            new NonTemplateExtension(_sharedData),
            new NameExtension(_sharedData),
            new HierarchyExtension(_sharedData),
            _positions,
            new RotationExtension(_sharedData),
            new ScaleExtension(_sharedData));
    }

    /// <summary>The data that all extensions share.</summary>
    public SharedSerializeData SharedData => _sharedData;

    public void AddExtension(SerializeBinaryExtensionBase extension) => _extensions.Add(extension);

    public void AddExtensions(params SerializeBinaryExtensionBase[] extensions) => _extensions.AddRange(extensions);

    /// <summary>Collects the data of the object and its descendants.</summary>
    public void GetData(SceneObject rootObject)
    {
        _sharedData.Root = rootObject.Transform;
        foreach (var extension in _extensions)
            extension.GetData();
    }

    /// <exception cref="InvalidDataException">An object is too far away or too large to be stored.</exception>
    public void SaveData(BinaryWriter writer)
    {
        writer.Write((ushort)_extensions.Count(static extension => extension.HasData()));
        foreach (var (index, extension) in _extensions.Index())
        {
            if (!extension.HasData())
                continue;
            writer.Write((ushort)index);
            extension.SaveData(writer);
        }
    }

    public void LoadData(BinaryReader reader)
    {
        for (var left = reader.ReadUInt16(); left > 0; left--)
        {
            var extension = _extensions[reader.ReadUInt16()];
            extension.LoadData(reader);
            _activeExtensions.Add(extension);
        }
    }

    /// <summary>Creates the loaded objects in the scene, and returns their root.</summary>
    public async Task<SceneObject?> ApplyData()
    {
        _sharedData.Root = null;
        foreach (var extension in _activeExtensions)
            await extension.ApplyData();
        // Rotations and scales have moved the children of the objects that they were applied to.
        await _positions.ApplyData();
        return _sharedData.Root?.Object;
    }
}
