using Kesh.Services;

namespace PelkoWinStreak;

/// <summary>Counts the levels that the player has won in a row. It doesn't count yet.</summary>
public sealed class WinStreak : IService
{
    public bool IsFeatureAvailable => false;

    public void Init() { }
    public void DeInit() { }

    public void AddOneWinStreak() { }

    /// <summary>A level is lost.</summary>
    public void Reset() { }
}

public static class WinStreakExtensions
{
    /// <summary>The player has a streak that he could lose.</summary>
    public static bool HasValue(this WinStreak? winStreak) => false;

    /// <summary>Whether the streak is shown after this level.</summary>
    public static bool CheckFeatureAvailable(this WinStreak? winStreak, int currentLevelNumber) => false;

    public static void AddOneWinIfUnlocked(this WinStreak? winStreak, int currentLevelNumber) => winStreak?.AddOneWinStreak();
}
