using DataStorage;
using Kesh.Infrastructure.Sequence;
using Services;
using UI.Screens;

namespace Gameplay.Sequence.StartElement;

/// <summary>Puts the road map on the home screen. It shows by itself what the last win has brought.</summary>
public sealed class RoadMapElement : InstantElement
{
    protected override void Run(Dictionary<string, object?> context)
    {
        if (Data.Configs.RoadMap.Enable && context.GetValueOrDefault(GameSequenceTags.HomeScreen) is HomeScreen home)
            ServiceLocator.RoadMapService.Init(home.RoadMapParent, Data.Gameplay.LevelCompleteData.ShowAnimationAfterWin);
    }
}
