using DataStorage;
using Kesh.Infrastructure.Sequence;
using Kesh.Services;
using PelkoWinStreak;
using Services;

namespace Gameplay.Sequence.EndElement;

/// <summary>What a level costs that wasn't won: a heart, and the wins in a row.</summary>
public sealed class SpendHeartElement : InstantElement
{
    /// <summary>A protection may take the loss in the streak's place.</summary>
    public static void EndWinStreak()
    {
        var winStreak = GlobalServiceContainer.Get<WinStreak>();
        winStreak?.Reset();
        if (!winStreak.HasValue())
            Data.Meta.ProfileStatistics.WinStreak.Value = 0;
    }

    protected override void Run(Dictionary<string, object?> context)
    {
        // Also while hearts are switched off: they would count again as soon as they are on.
        if (!ServiceLocator.Hearts.IsInfinityHearts())
            ServiceLocator.Hearts.SpendHeart();
        EndWinStreak();
    }
}
