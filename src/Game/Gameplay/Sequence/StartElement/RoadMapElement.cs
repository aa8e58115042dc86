using DataStorage;
using Kesh.Infrastructure.Sequence;
using Services;
using UI.Screens;

namespace Gameplay.Sequence.StartElement;

/// <summary>Adds the road map to the home screen, where it animates the progress of the last win.</summary>
public sealed class RoadMapElement : InstantElement
{
    protected override void Run(Dictionary<string, object?> context)
    {
        if (Data.Configs.RoadMap.Enable && context.GetValueOrDefault(GameSequenceTags.HomeScreen) is HomeScreen home)
            ServiceLocator.RoadMapService.Init(home.RoadMapParent, Data.Gameplay.LevelCompleteData.ShowAnimationAfterWin);
    }
}
