using Gameplay.Configs;
using Gameplay.Level;
using Kesh.Infrastructure.Sequence;
using Kesh.Services.Ui;
using Services;
using UI;
using UI.Screens;

namespace Gameplay.Sequence.StartElement;

/// <summary>Announces what is special about the level. That it is hard matters more than that it is played against the time.</summary>
public sealed class ShowInitialMessagesElement : LastingElement
{
    protected override async Task Run(Dictionary<string, object?> context)
    {
        var level = LevelService.GetCurrentLevelData();
        var announcement = (level.Difficulty, level.LoseCondition) switch
        {
            (EDifficultyType.Hard, _) => ScreenNames.HardLevelInitialScreen,
            (EDifficultyType.SuperHard, _) => ScreenNames.VeryHardLevelInitialScreen,
            // With infinite moves the clock stands still.
            (_, LoseConditionType.Time) when !ServiceLocator.InfiniteMovesService.IsActive => ScreenNames.TimeLevelInitialScreen,
            _ => null,
        };
        if (announcement != null)
            await ServiceLocator.UI.ShowAndWaitCloseAsync<BaseScreen>(announcement);
    }
}
