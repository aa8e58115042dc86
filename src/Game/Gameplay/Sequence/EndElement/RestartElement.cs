using DataStorage;
using Kesh.Infrastructure.Core;
using Kesh.Infrastructure.Sequence;
using Services;

namespace Gameplay.Sequence.EndElement;

/// <summary>
/// Clears the board and starts what comes next: after a loss the same level, if the player has hearts or replays it, and otherwise the
/// start sequence, which leads to the next level and may show the home screen first.
/// </summary>
public sealed class RestartElement : InstantElement, IVitalElement
{
    /// <summary>Whether the player has no heart, but needs one to play the chosen level.</summary>
    public static bool IsHeartMissing => IsHeartMissingFor(ServiceLocator.RoadMapService.GetRoadMapCurrentLevel());

    public static bool IsSuitableReasonToRestart(LoseReason reason) => reason is LoseReason.Restart or LoseReason.Fail;

    /// <summary>
    /// Whether the player has a heart, or hearts are switched off. Infinite hearts aren't checked, as they fill up the normal ones.
    /// </summary>
    public static bool EnoughHeartsToPlay() => !ServiceLocator.Hearts.EnableHearts() || ServiceLocator.Hearts.EnoughHearts();

    /// <summary>
    /// Returns whether the player has no heart, but needs one to play this level. Only the newest level needs one, and only to begin:
    /// replays have a price of their own.
    /// </summary>
    public static bool IsHeartMissingFor(int level) =>
        !EnoughHeartsToPlay() && level == Data.Meta.CurrentLevel.Value && !Data.Meta.IsInProgress(level);

    protected override void Run(Dictionary<string, object?> context)
    {
        ClearBoard();
        var controller = (VornLevelController)context[GameSequenceTags.LevelController]!;
        var reason = context.GetValueOrDefault(GameSequenceTags.LoseReason) as LoseReason?;
        if (reason is { } loseReason && IsSuitableReasonToRestart(loseReason) && !IsHeartMissing)
        {
            controller.RunCurrentLevel();
            return;
        }
        // After a win, the home screen is skipped, unless the player has asked for it or a gate of the road map opens there.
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
