using Kesh.Infrastructure.Tools.PlayerPrefsWrapper;

namespace Kesh.Data;

/// <summary>How far the player has come.</summary>
public sealed class PelkoMeta
{
    /// <summary>The number of the level to play, from 1.</summary>
    public PlayerPrefsInt CurrentLevel { get; } = new("Meta.CurrentLevel", 1);

    /// <summary>Its index in the list of levels.</summary>
    public PlayerPrefsInt CurrentLevelIndex { get; } = new("Meta.CurrentLevelIndex", 0);

    /// <summary>The tutorials that the player has been through, by name.</summary>
    public PlayerPrefsListString CompletedTutorials { get; } = new("Meta.CompetedTutorials");

    public AnalyticsMeta Analytics { get; } = new();

    /// <summary>When an advertisement was last shown after a level, in this run of the game.</summary>
    public DateTime LastInterstitial { get; set; }
}

/// <summary>What the shared reports count: nothing.</summary>
public sealed class AnalyticsMeta;
