using Engine;
using Serialization.Binary.DataComponents;

namespace Infrastructure.LevelStorage.Extensions;

/// <summary>
/// The transforms of an object and all its active descendants, depth first, in the binary format. The game itself doesn't use it.
/// </summary>
public sealed class ChieldData
{
    public ChieldData(Transform transform) => Transforms = [.. FindActive(transform).Select(static found => new TransformData(found))];

    public ChieldData(BinaryReader reader)
    {
        Transforms = new TransformData[reader.ReadUInt16()];
        for (var i = 0; i < Transforms.Length; i++)
            Transforms[i] = new(reader);
    }

    public TransformData[] Transforms { get; }

    public void SaveData(BinaryWriter writer)
    {
        writer.WriteCount(Transforms.Length);
        foreach (var data in Transforms)
            data.SaveData(writer);
    }

    /// <summary>Applies the stored transforms. The object must have as many active descendants as the stored one.</summary>
    public void ApplyData(Transform transform)
    {
        var found = FindActive(transform);
        for (var i = 0; i < Transforms.Length; i++)
            Transforms[i].ApplyData(found[i]);
    }

    static List<Transform> FindActive(Transform transform)
    {
        var found = new List<Transform>();
        Add(transform.Object);
        return found;

        void Add(SceneObject sceneObject)
        {
            if (!sceneObject.IsActiveInTree)
                return;
            found.Add(sceneObject.Transform);
            foreach (var child in sceneObject.Children)
                Add(child);
        }
    }
}
