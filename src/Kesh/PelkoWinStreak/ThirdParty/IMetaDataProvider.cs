namespace PelkoWinStreak.ThirdParty;

/// <summary>What the win streak has to know of the game.</summary>
public interface IMetaDataProvider
{
    /// <summary>The number of the player's level.</summary>
    int CurrentLevel { get; }

    /// <summary>Levels won in a row as the player's profile counts them, also before the streak is kept here.</summary>
    int WinStreak { get; }

    int BestWinStreak { get; }
}
