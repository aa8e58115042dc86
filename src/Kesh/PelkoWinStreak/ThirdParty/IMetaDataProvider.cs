namespace PelkoWinStreak.ThirdParty;

/// <summary>Provides the data of the game that the win streak needs.</summary>
public interface IMetaDataProvider
{
    /// <summary>The number of the player's level.</summary>
    int CurrentLevel { get; }

    /// <summary>The number of levels won in a row according to the player's profile, with which the win streak starts.</summary>
    int WinStreak { get; }

    int BestWinStreak { get; }
}
