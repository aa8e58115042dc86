using DataStorage;
using Driver;
using Gameplay.Sequence;
using Gameplay.Sequence.StartElement;
using GameTests.LavaQuestEvent;
using Services;

namespace GameTests.Gameplay.Sequence;

public class SequenceOrderTests
{
    [Theory]
    // With a road map, the player selects the level on the home screen, so it is loaded after that. Pending news of the lava
    // quest is shown before the level is loaded.
    [InlineData(true, false, "CloseLoaderElement HomeScreenElement LoadLevelFromPreloadElement")]
    [InlineData(true, true, "CloseLoaderElement HomeScreenElement LoadLevelFromPreloadElement")]
    [InlineData(false, false, "LoadLevelFromPreloadElement CloseLoaderElement HomeScreenElement")]
    [InlineData(false, true, "CloseLoaderElement LoadLevelFromPreloadElement HomeScreenElement")]
    public void TheLevelIsLoadedAfterItsSelection(bool hasRoadMap, bool isLavaDue, string order)
    {
        using var game = new GameDriver().WithData();
        ServicesBootstrapper.Bootstrap();
        if (isLavaDue)
            LavaQuest.Invite();
        Data.Configs.RoadMap.InitWithRemote($$"""{"Enable": {{(hasRoadMap ? "true" : "false")}}, "RoadMapStageData": [{"CountLevels": 10}]}""");
        var elements = new VornInitGameSequence().Elements
            .Where(static element => element is CloseLoaderElement or HomeScreenElement or LoadLevelFromPreloadElement);
        Assert.Equal(order, string.Join(' ', elements.Select(static element => element.GetType().Name)));
    }
}
