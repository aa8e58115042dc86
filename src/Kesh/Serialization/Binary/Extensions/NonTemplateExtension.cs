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
            if (objects[i] != null)
                continue;
            var created = objects[i] = App.Current.World.Add(new SceneObject());
            created.SetParent(SharedData.Root?.Object);
            if (i == 0)
                SharedData.Root = created.Transform;
        }
        SharedData.Root = objects is [{ } first, ..] ? first.Transform : null;
        return Task.CompletedTask;
    }
}
