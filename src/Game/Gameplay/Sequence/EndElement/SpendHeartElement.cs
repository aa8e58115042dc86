using DataStorage;
using Kesh.Infrastructure.Sequence;
using Kesh.Services;
using PelkoWinStreak;
using Services;

namespace Gameplay.Sequence.EndElement;

/// <summary>Takes the price of a level that wasn't won: a heart and the win streak.</summary>
public sealed class SpendHeartElement : InstantElement
{
    /// <summary>Resets the win streak, unless the player has a protection, which is used up instead.</summary>
    public static void EndWinStreak()
    {
        var winStreak = GlobalServiceContainer.Get<WinStreak>();
        winStreak?.Reset();
        // A protected streak is still above 0 after the reset.
        var isStreakKept = winStreak.HasValue();
        if (!isStreakKept)
            Data.Meta.ProfileStatistics.WinStreak.Value = 0;
    }

    protected override void Run(Dictionary<string, object?> context)
    {
        // Also spent while hearts are switched off, as the number matters again when they are switched on.
        if (!ServiceLocator.Hearts.IsInfinityHearts())
            ServiceLocator.Hearts.SpendHeart();
        EndWinStreak();
    }
}
