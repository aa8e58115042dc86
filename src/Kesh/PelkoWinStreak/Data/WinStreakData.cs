namespace PelkoWinStreak.Data;

/// <summary>The player's streak as it is saved.</summary>
public readonly record struct WinStreakData(int WinStreak, int WinStreakRecord);
