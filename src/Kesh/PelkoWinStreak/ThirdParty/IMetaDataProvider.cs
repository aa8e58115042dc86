namespace PelkoWinStreak.ThirdParty;

/// <summary>What the win streak has to know of the game.</summary>
public interface IMetaDataProvider
{
    /// <summary>The number of the player's level.</summary>
    int CurrentLevel { get; }
}
