using Kesh.Infrastructure.Tools.PlayerPrefsWrapper;

namespace Kesh.Data;

/// <summary>The player's progress.</summary>
public sealed class PelkoMeta
{
    /// <summary>The number of the level to play, from 1.</summary>
    public PlayerPrefsInt CurrentLevel { get; } = new("Meta.CurrentLevel", 1);

    /// <summary>The player's position in the list of usual levels, from 0. The list repeats after its end.</summary>
    public PlayerPrefsInt CurrentLevelIndex { get; } = new("Meta.CurrentLevelIndex", 0);

    // Existing saves use the misspelled key.
    /// <summary>The names of the tutorials that the player has completed.</summary>
    public PlayerPrefsListString CompletedTutorials { get; } = new("Meta.CompetedTutorials");

    public AnalyticsMeta Analytics { get; } = new();

    /// <summary>The time at which an advertisement was last shown after a level. Not saved.</summary>
    public DateTime LastInterstitial { get; set; }
}

/// <summary>Reserved for analytics counters.</summary>
public sealed class AnalyticsMeta;
