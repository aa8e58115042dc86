using DataStorage;
using Kesh.Infrastructure.Core;
using Kesh.Infrastructure.Sequence;
using Services;

namespace Gameplay.Sequence.EndElement;

/// <summary>
/// Clears the board and leads on: after a win to the next level, after a loss back into the same one as long as the player
/// has hearts, and else to the beginning, where the home screen may be.
/// </summary>
public sealed class RestartElement : InstantElement, IVitalElement
{
    public static bool IsSuitableReasonToRestart(LoseReason reason) => reason is LoseReason.Restart or LoseReason.Fail;

    /// <summary>Infinite hearts don't help a player who has none.</summary>
    public static bool EnoughHeartsToPlay() => !ServiceLocator.Hearts.EnableHearts() || ServiceLocator.Hearts.EnoughHearts();

    protected override void Run(Dictionary<string, object?> context)
    {
        ClearBoard();
        var controller = (VornLevelController)context[GameSequenceTags.LevelController]!;
        var reason = context.GetValueOrDefault(GameSequenceTags.LoseReason) as LoseReason?;
        if (reason is { } lost && IsSuitableReasonToRestart(lost) && EnoughHeartsToPlay())
        {
            controller.RunCurrentLevel();
            return;
        }
        // After a win the player goes straight on, unless they have asked for home, or a gate opens there.
        if (reason == null)
            Data.Meta.ForceSkipHomeScreen = !Data.Meta.ForceShowHomeScreen && !ServiceLocator.RoadMapService.CanUnlockNewStage();
        controller.StartGame();
    }

    internal static void ClearBoard()
    {
        ServiceLocator.VuzuroVoriviveru.Clear();
        ServiceLocator.LevelFeatureController.Clear();
        ServiceLocator.DotsController.ClearDots();
        ServiceLocator.BoosterGuideLines.Clear();
        ServiceLocator.LoseConditionsController.Cleanup();
    }
}
