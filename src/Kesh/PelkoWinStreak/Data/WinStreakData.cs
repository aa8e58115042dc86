namespace PelkoWinStreak.Data;

/// <summary>The saved win streak.</summary>
public readonly record struct WinStreakData(int WinStreak, int WinStreakRecord);
