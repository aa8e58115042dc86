using Kesh.Data;
using Kesh.Infrastructure.Tools.PlayerPrefsWrapper;

namespace DataStorage;

/// <summary>Stores which advertisements the player has seen, and which offers to remove them.</summary>
public sealed class Ads
{
    /// <summary>The number of advertisements shown between levels since the last offer to remove them.</summary>
    public PlayerPrefsInt CountShowInter { get; } = new("Ads.CountShowInter", 0);

    /// <summary>The number of the level at which removing advertisements was last offered.</summary>
    public PlayerPrefsInt LastLevelShowInter { get; } = new("Ads.lastLevelShowInter", 0);

    public PlayerPrefsInt FirstAdsWarningWasShownAtLevel { get; } = new("Ads.FirstAdsWarningWasShownAtLevel", -1);

    public RewardedStateData RewardedState { get; } = new();

    /// <inheritdoc cref="PelkoMeta.LastInterstitial"/>
    public DateTime LastInterstitial
    {
        get => PelkoData.Meta.LastInterstitial;
        set => PelkoData.Meta.LastInterstitial = value;
    }
}
