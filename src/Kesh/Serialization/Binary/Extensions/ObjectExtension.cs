using Engine;
using Serialization.Binary.DataComponents;

namespace Serialization.Binary.Extensions;

/// <summary>Collects the objects to store. Leaves out inactive ones, and those that a template creates by itself.</summary>
public sealed class ObjectExtension(SharedSerializeData sharedData) : SerializeBinaryExtensionBase(sharedData)
{
    public override void GetData()
    {
        var found = new List<SceneObject>();
        var queue = new Queue<(SceneObject Object, bool IsInTemplate)>([(SharedData.Root!.Object, false)]);
        while (queue.TryDequeue(out var next))
        {
            var (sceneObject, isInTemplate) = next;
            // A template creates its own children again. Instances of templates among them were added later.
            if (!isInTemplate || sceneObject.TemplateKey.Length > 0)
                found.Add(sceneObject);
            foreach (var child in sceneObject.Children)
                if (child.Active)
                    queue.Enqueue((child, isInTemplate || sceneObject.TemplateKey.Length > 0));
        }
        SharedData.Objects = [.. found];
    }

    public override void SaveData(BinaryWriter writer) => writer.WriteCount(SharedData.Objects.Length);

    /// <summary>Reads the number of objects. <see cref="TemplateExtension"/> and <see cref="NonTemplateExtension"/> create them.</summary>
    public override void LoadData(BinaryReader reader) => SharedData.Objects = new SceneObject[reader.ReadUInt16()];
}
