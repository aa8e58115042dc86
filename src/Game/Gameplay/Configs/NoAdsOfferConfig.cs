using Kesh.Configs;

namespace Gameplay.Configs;

/// <summary>When the game offers to remove its advertisements.</summary>
public sealed class NoAdsOfferConfig : ConfigWithJson<NoAdsOfferConfig.NoAdsData>
{
    public bool ShowNoAdsInStart => Config.ShowNoAdsInStart;
    public bool ShowNoAdsInGame => Config.ShowNoAdsInGame;
    public string StoreItemNoAds => Config.StoreItemNoAds;
    public string StoreItemNoAdsBundle => Config.StoreItemNoAdsBundle;

    /// <summary>The first level with such offers; -1 when there are none, as when there is nothing to sell.</summary>
    public int ProgressToShow => StoreItemNoAds.Length > 0 ? Config.ProgressToShow : -1;

    /// <summary>Whether a player of this level has them.</summary>
    public bool IsDueAt(int level) => ProgressToShow != -1 && level >= ProgressToShow;

    public int StepLevelShowNoAds => Config.StepLevelShowNoAds;
    public int StepInterShowNoAds => Config.StepInterShowNoAds;

    public sealed record NoAdsData
    {
        public bool ShowNoAdsInStart { get; init; }
        public bool ShowNoAdsInGame { get; init; }
        [Names("store item")] public string StoreItemNoAds { get; init; } = "";
        [Names("store item")] public string StoreItemNoAdsBundle { get; init; } = "";

        /// <summary>-1 switches the offers off.</summary>
        public int ProgressToShow { get; init; }

        /// <summary>Levels from one offer to the next; -1 means that a level brings none.</summary>
        public int StepLevelShowNoAds { get; init; }

        /// <summary>Advertisements from one offer to the next; -1 means that they bring none.</summary>
        public int StepInterShowNoAds { get; init; }
    }
}
