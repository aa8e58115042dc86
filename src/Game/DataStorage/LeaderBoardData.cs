namespace DataStorage;

/// <summary>Holds the player's place on the leaderboard. The game has no leaderboard yet.</summary>
public sealed class LeaderBoardData
{
    /// <summary>The player's place before the last update; -1 if there was none.</summary>
    public int PreviousPlace { get; set; } = -1;
}
