using Engine;
using Serialization.Binary.DataComponents;

namespace Serialization.Binary.Extensions;

/// <summary>Collects the objects to store. Leaves out inactive ones, and those that a template creates by itself.</summary>
public sealed class ObjectExtension(SharedSerializeData sharedData) : SerializeBinaryExtensionBase(sharedData)
{
    public override void GetData()
    {
        var found = new List<SceneObject>();
        var waiting = new Queue<(SceneObject Object, bool IsInTemplate)>([(SharedData.Root!.Object, false)]);
        while (waiting.TryDequeue(out var next))
        {
            var (scene, isInTemplate) = next;
            if (!isInTemplate || scene.TemplateKey.Length > 0)
                found.Add(scene);
            foreach (var child in scene.Children)
                if (child.Active)
                    waiting.Enqueue((child, isInTemplate || scene.TemplateKey.Length > 0));
        }
        SharedData.Objects = [.. found];
    }

    public override void SaveData(BinaryWriter writer) => writer.WriteCount(SharedData.Objects.Length);

    public override void LoadData(BinaryReader reader) => SharedData.Objects = new SceneObject[reader.ReadUInt16()];
}
