using Gameplay.Configs;
using Gameplay.Level;
using Kesh.Infrastructure.Sequence;
using Kesh.Services.Ui;
using Services;
using UI;
using UI.Screens;

namespace Gameplay.Sequence.StartElement;

/// <summary>Announces that the level is hard or has a time limit. If it has both, only the difficulty is announced.</summary>
public sealed class ShowInitialMessagesElement : LastingElement
{
    protected override async Task Run(Dictionary<string, object?> context)
    {
        var level = LevelService.GetCurrentLevelData();
        var announcement = (level.Difficulty, level.LoseCondition) switch
        {
            (EDifficultyType.Hard, _) => ScreenNames.HardLevelInitialScreen,
            (EDifficultyType.SuperHard, _) => ScreenNames.VeryHardLevelInitialScreen,
            // While infinite moves are active, the time doesn't run.
            (_, LoseConditionType.Time) when !ServiceLocator.InfiniteMovesService.IsActive => ScreenNames.TimeLevelInitialScreen,
            _ => null,
        };
        if (announcement != null)
            await ServiceLocator.UI.ShowAndWaitCloseAsync<BaseScreen>(announcement);
    }
}
