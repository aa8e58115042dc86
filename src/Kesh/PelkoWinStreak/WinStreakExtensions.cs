using System.Diagnostics.CodeAnalysis;
using PelkoWinStreak.Model;

namespace PelkoWinStreak;

/// <summary>When the rest of the game shows and counts the streak.</summary>
public static class WinStreakExtensions
{
    public static bool IsCurrentRecord(this IWinStreakModel model) => model.CurrentValue > 0 && model.CurrentValue >= model.Record;

    /// <summary>There is a streak to lose.</summary>
    public static bool HasValue([NotNullWhen(true)] this WinStreak? winStreak) => winStreak is { IsFeatureAvailable: true, Model.CurrentValue: > 0 };

    /// <summary>Whether the streak is shown at this level: at the first one that counts, only once there is something to show.</summary>
    public static bool CheckFeatureAvailable([NotNullWhen(true)] this WinStreak? winStreak, int currentLevelNumber) =>
        winStreak is { Config.Enabled: true }
        && (currentLevelNumber > winStreak.Config.UnlockLevel
            || currentLevelNumber == winStreak.Config.UnlockLevel && winStreak.Model.CurrentValue > 0);

    public static void AddOneWinIfUnlocked(this WinStreak? winStreak, int currentLevelNumber)
    {
        if (winStreak is { Config.Enabled: true } && currentLevelNumber >= winStreak.Config.UnlockLevel)
            winStreak.AddOneWinStreak();
    }
}
