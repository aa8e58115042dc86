using DataStorage;
using Kesh.Infrastructure.Sequence;

namespace Gameplay.Sequence.StartElement;

/// <summary>Forgets what stands in the scene: it makes itself known anew for each level.</summary>
public sealed class ClearDataSceneReferencesElement : InstantElement
{
    protected override void Run(Dictionary<string, object?> context)
    {
        Data.Gameplay.Core.GameMode = GameMode.Meta;
        Data.Scene.ClearReferences();
    }
}
