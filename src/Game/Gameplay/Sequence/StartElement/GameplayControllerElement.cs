using DataStorage;
using Kesh.Infrastructure.Sequence;

namespace Gameplay.Sequence.StartElement;

/// <summary>Stores that the level is in progress, and creates the controller that decides how it ends.</summary>
public sealed class GameplayControllerElement : InstantElement, IVitalElement
{
    protected override void Run(Dictionary<string, object?> context)
    {
        Data.Meta.LevelInProgress.Value = Data.Meta.RoadMapData.ViewLevel;
        context.Add(GameSequenceTags.GameplayController, new GameplayController());
    }
}
