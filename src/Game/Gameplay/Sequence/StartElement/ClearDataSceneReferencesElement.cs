using DataStorage;
using Kesh.Infrastructure.Sequence;

namespace Gameplay.Sequence.StartElement;

/// <summary>Clears the references to objects in the scene, which register themselves again for each level.</summary>
public sealed class ClearDataSceneReferencesElement : InstantElement
{
    protected override void Run(Dictionary<string, object?> context)
    {
        Data.Gameplay.Core.GameMode = GameMode.Meta;
        Data.Scene.ClearReferences();
    }
}
