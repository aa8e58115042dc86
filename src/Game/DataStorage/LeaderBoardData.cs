namespace DataStorage;

/// <summary>The player's place among others.</summary>
public sealed class LeaderBoardData
{
    /// <summary>-1 when there was none.</summary>
    public int PreviousPlace { get; set; } = -1;
}
