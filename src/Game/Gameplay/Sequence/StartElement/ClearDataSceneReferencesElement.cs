using DataStorage;
using Kesh.Infrastructure.Sequence;

namespace Gameplay.Sequence.StartElement;

/// <summary>What stands in the scene makes itself known anew for each level.</summary>
public sealed class ClearDataSceneReferencesElement : InstantElement
{
    protected override void Run(Dictionary<string, object?> context)
    {
        Data.Gameplay.Core.GameMode = GameMode.Meta;
        Data.Scene.ClearReferences();
    }
}
