using Engine;
using Engine.Tasks;
using Serialization.Binary.DataComponents;

namespace Serialization.Binary.Extensions;

/// <summary>Stores the parents of the objects.</summary>
public sealed class HierarchyExtension(SharedSerializeData sharedData) : SerializeBinaryExtensionBase(sharedData)
{
    HierarchyData[] _datas = [];

    public override void GetData()
    {
        var indexes = SharedData.Objects.Index().ToDictionary(static entry => entry.Item, static entry => entry.Index);
        _datas = [.. SharedData.Objects.Select(GetHierarchy)];

        HierarchyData GetHierarchy(SceneObject sceneObject)
        {
            if (sceneObject.Transform == SharedData.Root)
                return new(-1);
            var parent = sceneObject.Parent!;
            // A parent that a template has created isn't stored itself, only its path within the stored object.
            var path = "";
            for (; !indexes.ContainsKey(parent); parent = parent.Parent!)
                path = path.Length == 0 ? parent.Name : $"{parent.Name}/{path}";
            return new(indexes[parent], path);
        }
    }

    public override async Task ApplyData()
    {
        foreach (var (index, data) in _datas.Index())
        {
            if (data.ParentIndex < 0)
                continue;
            var sceneObject = SharedData.Objects[index];
            sceneObject.SetParent(FindParent(SharedData.Objects[data.ParentIndex], data.ParentNameInsideTemplate));
            // This restores the order of the siblings, also for objects that already have this parent.
            sceneObject.MoveToFront();
        }
        // Lets new components start, so that PositionExtension, which runs next, overrides whatever they move.
        await Wait.Frame();
    }

    public override void SaveData(BinaryWriter writer)
    {
        foreach (var data in _datas)
            data.SaveData(writer);
    }

    public override void LoadData(BinaryReader reader) => _datas = [.. SharedData.Objects.Select(_ => new HierarchyData(reader))];

    /// <summary>
    /// Follows the names down to the parent. Returns the object itself if the template has changed and has no such child any
    /// more.
    /// </summary>
    static SceneObject FindParent(SceneObject sceneObject, string path)
    {
        var current = sceneObject;
        foreach (var name in path.Split('/', StringSplitOptions.RemoveEmptyEntries))
            current = current?.Children.FirstOrDefault(child => child.Name == name);
        return current ?? sceneObject;
    }
}
