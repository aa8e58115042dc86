using Kesh.Infrastructure.Tools;
using Kesh.Infrastructure.Tools.PlayerPrefsWrapper;
using Kesh.Store.Purchases.PersistentStorage;

namespace DataStorage;

/// <summary>Stores the player's purchases and the state of this game's offers.</summary>
public sealed class Purchases : PlayerPrefsPurchasesPersistentStorage
{
    /// <summary>The state of each offer, by the name of its placement.</summary>
    public PlayerPrefsSerializableDictionary<OffersState> OfferStates { get; } = new("Purchases.OfferStates");

    /// <summary>The index of the current step in the chain of offers to remove advertisements.</summary>
    public PlayerPrefsInt NoAdsChainStepIndex { get; } = new("Purchases.NoAdsChainStepIndex", 0);

    public PlayerPrefsDateTime LastShownNoAdsTime { get; } = new("Purchases.LastShownNoAdsTime");

    /// <summary>A time that only the developers' menu sets and shows. The offers don't depend on it.</summary>
    public Observable<DateTime> NoAdsNextShowTime { get; } = new();

    /// <summary>The source reported to analytics for gold from a free card; null otherwise.</summary>
    public string? CustomPurchasePlacement { get; set; }
}

/// <summary>
/// The player's progress in an offer that changes step by step: the current item, and what counts towards the next one.
/// </summary>
public readonly record struct OffersState(
    int LastPurchaseLevel, int PurchaseCount, int SessionsToLowerOffer, int AppearancesToLowerOffer, string CurrentItemId);
