namespace PelkoWinStreak.ThirdParty;

/// <summary>What the win streak needs to know about the game.</summary>
public interface IMetaDataProvider
{
    /// <summary>The number of the player's level.</summary>
    int CurrentLevel { get; }

    /// <summary>The levels won in a row by the count of the player's profile, with which the streak begins.</summary>
    int WinStreak { get; }

    int BestWinStreak { get; }
}
