using DataStorage;
using Kesh.Infrastructure.Sequence;

namespace Gameplay.Sequence.StartElement;

/// <summary>Clears the references to objects in the scene, which register themselves again for each level.</summary>
public sealed class ClearDataSceneReferencesElement : InstantElement
{
    protected override void Run(Dictionary<string, object?> context)
    {
        // If the player starts again without the home screen, the mode is still that of the lost level.
        Data.Gameplay.Core.GameMode = GameMode.Meta;
        Data.Scene.ClearReferences();
    }
}
