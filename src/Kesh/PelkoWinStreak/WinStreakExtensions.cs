using System.Diagnostics.CodeAnalysis;
using PelkoWinStreak.Model;

namespace PelkoWinStreak;

/// <summary>Decides when the game shows and counts the win streak.</summary>
public static class WinStreakExtensions
{
    public static bool IsCurrentRecord(this IWinStreakModel model) => model.CurrentValue > 0 && model.CurrentValue >= model.Record;

    /// <summary>Whether there is a streak that the player can lose.</summary>
    public static bool HasValue([NotNullWhen(true)] this WinStreak? winStreak) => winStreak is { IsFeatureAvailable: true, Model.CurrentValue: > 0 };

    /// <summary>
    /// Whether the streak is shown on this level. On the level that unlocks it, it is shown only if it isn't 0.
    /// </summary>
    public static bool CheckFeatureAvailable([NotNullWhen(true)] this WinStreak? winStreak, int currentLevelNumber) =>
        winStreak is { IsFeatureAvailable: true }
        && (currentLevelNumber > winStreak.Config.UnlockLevel
            || currentLevelNumber == winStreak.Config.UnlockLevel && winStreak.Model.CurrentValue > 0);

    public static void AddOneWinIfUnlocked(this WinStreak? winStreak, int currentLevelNumber)
    {
        if (winStreak is { Config.Enabled: true } && currentLevelNumber >= winStreak.Config.UnlockLevel)
            winStreak.AddOneWinStreak();
    }
}
