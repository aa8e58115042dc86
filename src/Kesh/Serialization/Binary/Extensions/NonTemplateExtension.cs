using Engine;

namespace Serialization.Binary.Extensions;

/// <summary>Creates the objects that don't come from a template, and determines the root.</summary>
public sealed class NonTemplateExtension(SharedSerializeData sharedData) : SerializeBinaryExtensionBase(sharedData)
{
    public override Task ApplyData()
    {
        var objects = SharedData.Objects;
        for (var i = 0; i < objects.Length; i++)
        {
            if (objects[i] == null)
            {
                objects[i] = App.Current.World.Add(new SceneObject());
                objects[i].SetParent(SharedData.Root?.Object);
            }
            // The first object is the root.
            SharedData.Root ??= objects[i].Transform;
        }
        return Task.CompletedTask;
    }
}
