using Kesh.Services;
using LavaQuestEvent;
using PelkoWinStreak;
using Services;

namespace UI.Components.LoseLevel;

/// <summary>Settles with the player how a lost level ends.</summary>
public sealed class LoseLevelPresenter
{
    /// <summary>Whether it would cost the player anything to give up the level now.</summary>
    public static bool HasPlayerSomeThinkToLose() =>
        GlobalServiceContainer.Get<HeartsService>() is { } hearts && hearts.EnableHearts()
        || GlobalServiceContainer.Get<ILavaEventsService>() is { IsHasInProgressRun: true }
        || GlobalServiceContainer.Get<WinStreak>().HasValue();
}
