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
    // On the road map the player chooses the level, so that it comes after home. News of the lava waits for no level.
    [InlineData(true, false, "CloseLoaderElement HomeScreenElement LoadLevelFromPreloadElement")]
    [InlineData(true, true, "CloseLoaderElement HomeScreenElement LoadLevelFromPreloadElement")]
    [InlineData(false, false, "LoadLevelFromPreloadElement CloseLoaderElement HomeScreenElement")]
    [InlineData(false, true, "CloseLoaderElement LoadLevelFromPreloadElement HomeScreenElement")]
    public void TheLevelIsLoadedWhenItIsKnown(bool hasRoadMap, bool isLavaDue, string order)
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
