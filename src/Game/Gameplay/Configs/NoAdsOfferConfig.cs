using Kesh.Configs;

namespace Gameplay.Configs;

/// <summary>The settings of the offers to remove advertisements.</summary>
public sealed class NoAdsOfferConfig : ConfigWithJson<NoAdsOfferConfig.NoAdsData>
{
    /// <summary>Whether the offer is shown when the game starts.</summary>
    public bool ShowNoAdsInStart => Config.ShowNoAdsInStart;

    /// <summary>Whether a button for the offer is shown.</summary>
    public bool ShowNoAdsInGame => Config.ShowNoAdsInGame;

    public string StoreItemNoAds => Config.StoreItemNoAds;
    public string StoreItemNoAdsBundle => Config.StoreItemNoAdsBundle;

    /// <summary>The first level with offers; -1 if they are switched off or there is no item to sell.</summary>
    public int ProgressToShow => StoreItemNoAds.Length > 0 ? Config.ProgressToShow : -1;

    /// <summary>Whether players at this level get the offers.</summary>
    public bool IsDueAt(int level) => ProgressToShow != -1 && level >= ProgressToShow;

    public int StepLevelShowNoAds => Config.StepLevelShowNoAds;
    public int StepInterShowNoAds => Config.StepInterShowNoAds;

    public sealed record NoAdsData
    {
        public bool ShowNoAdsInStart { get; init; }
        public bool ShowNoAdsInGame { get; init; }
        [RefersTo("store item")] public string StoreItemNoAds { get; init; } = "";
        [RefersTo("store item")] public string StoreItemNoAdsBundle { get; init; } = "";

        /// <summary>The first level with offers; -1 switches them off.</summary>
        public int ProgressToShow { get; init; }

        /// <summary>The number of levels between two offers; -1 for no offers after levels.</summary>
        public int StepLevelShowNoAds { get; init; }

        /// <summary>The number of interstitials between two offers; -1 for no offers after interstitials.</summary>
        public int StepInterShowNoAds { get; init; }
    }
}
