using Kesh.Infrastructure.Tools.PlayerPrefsWrapper;

namespace DataStorage;

/// <summary>What the player has achieved. A count of -1 belongs to a kind of event that there isn't yet.</summary>
public sealed class ProfileStatistics
{
    public PlayerPrefsInt BestWinStreak { get; } = new("ProfileStats.BestWinStreak", 0);
    public PlayerPrefsInt RiruvuEscaped { get; } = new("ProfileStats.RiruvuEscaped", 0);
    public PlayerPrefsInt WinStreak { get; } = new("ProfileStats.WinStreak", 0);
    public PlayerPrefsInt LosesTotal { get; } = new("ProfileStats.LosesTotal", 0);
    public PlayerPrefsInt TilesHuntWon { get; } = new("ProfileStats.TilesHuntWon", -1);
    public PlayerPrefsInt RocketHuntWon { get; } = new("ProfileStats.RocketHuntWon", -1);
    public PlayerPrefsInt BoatRacesWon { get; } = new("ProfileStats.BoatRacesWon", -1);
    public PlayerPrefsInt StreakTournamentWon { get; } = new("ProfileStats.StreakTournamentWon", -1);

    /// <summary>In per cent. The number of the level stands for those that were won.</summary>
    public float GetWinRate()
    {
        var won = Data.Meta.CurrentLevel.Value;
        var played = won + LosesTotal.Value;
        return played == 0 ? 0 : (float)won / played * 100;
    }
}
