using Kesh.Data;
using Kesh.Infrastructure.Tools.PlayerPrefsWrapper;

namespace DataStorage;

/// <summary>What the player has seen of advertisements, and of offers to be rid of them.</summary>
public sealed class Ads
{
    /// <summary>Advertisements between levels since the last offer.</summary>
    public PlayerPrefsInt CountShowInter { get; } = new("Ads.CountShowInter", 0);

    /// <summary>The level at which the last offer was made.</summary>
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
