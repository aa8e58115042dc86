using Kesh.Infrastructure.Tools;
using Kesh.Infrastructure.Tools.PlayerPrefsWrapper;
using Kesh.Store.Purchases.PersistentStorage;

namespace DataStorage;

/// <summary>What the store remembers, with the offers of this game.</summary>
public sealed class Purchases : PlayerPrefsPurchasesPersistentStorage
{
    /// <summary>By placement.</summary>
    public PlayerPrefsSerializableDictionary<OffersState> OfferStates { get; } = new("Purchases.OfferStates");

    /// <summary>How far the player has come through the offers to be rid of advertisements.</summary>
    public PlayerPrefsInt NoAdsChainStepIndex { get; } = new("Purchases.NoAdsChainStepIndex", 0);

    public PlayerPrefsDateTime LastShownNoAdsTime { get; } = new("Purchases.LastShownNoAdsTime");

    public Observable<DateTime> NoAdsNextShowTime { get; } = new();

    /// <summary>Where gold is reported to come from while a free card gives it.</summary>
    public string? CustomPurchasePlacement { get; set; }
}

/// <summary>Where an offer stands on its way from step to step.</summary>
public readonly record struct OffersState(
    int LastPurchaseLevel, int PurchaseCount, int SessionsToLowerOffer, int AppearancesToLowerOffer, string CurrentItemId);
