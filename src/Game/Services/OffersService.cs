using DataStorage;
using Kesh.Services;
using Kesh.Store.Purchases;
using Offer = Gameplay.Configs.OffersConfig.Offer;
using Step = Gameplay.Configs.OffersConfig.OffersConfigItem;

namespace Services;

/// <summary>
/// Determines which item each placement offers for sale. An offer is a series of steps. It moves on to another step after a purchase,
/// or when a countdown reaches 0. A step can have two countdowns: one of sessions, which are starts of the game, and one of the step's
/// appearances.
/// </summary>
public sealed class OffersService(PurchaseService service) : IService
{
    /// <summary>The value of a countdown that hasn't started, as the step hasn't been shown or has no such countdown.</summary>
    const int NotStarted = -1;

    static readonly OffersState NewState =
        new(LastPurchaseLevel: 0, PurchaseCount: 0, SessionsToLowerOffer: NotStarted, AppearancesToLowerOffer: NotStarted, CurrentItemId: "");

    static IDictionary<string, OffersState> States => Data.Purchases.OfferStates;

    public void Init()
    {
        service.OnPurchaseCompleteEvent += OnPurchaseComplete;
        foreach (var offer in Data.Configs.Offers.Offers)
            BeginSession(offer);
    }

    public void DeInit() => service.OnPurchaseCompleteEvent -= OnPurchaseComplete;

    /// <summary>Returns the step that the placement offers at the moment; null if there is none.</summary>
    public Step? GetCurrentItem(string placement)
    {
        if (FindOffer(placement) is not { } offer || !States.TryGetValue(placement, out var state) || !IsOfferActive(offer, state))
            return null;
        return FindStep(offer, state);
    }

    /// <summary>
    /// Returns the step to show. Call this before a window shows the offer, so that a used-up step is replaced now and not while
    /// the player is looking at it.
    /// </summary>
    public Step? BeginShowing(string placement)
    {
        if (FindOffer(placement) is { } offer && States.TryGetValue(placement, out var state) && IsOfferActive(offer, state))
            States[placement] = SkipUsedUpStep(offer, state);
        return GetCurrentItem(placement);
    }

    /// <summary>Counts an appearance of the current step. The first one starts the step's countdowns.</summary>
    public void OnProductShown(string placement)
    {
        if (FindOffer(placement) is not { } offer || !States.TryGetValue(placement, out var state) || FindStep(offer, state) is not { } step)
            return;
        if (step.SessionsToWaitForChange > 0 && state.SessionsToLowerOffer == NotStarted)
            state = state with { SessionsToLowerOffer = step.SessionsToWaitForChange };
        if (step.AppearancesToWaitForChange > 0)
        {
            var appearancesLeft = state.AppearancesToLowerOffer == NotStarted ? step.AppearancesToWaitForChange : state.AppearancesToLowerOffer;
            state = state with { AppearancesToLowerOffer = Math.Max(appearancesLeft - 1, 0) };
        }
        States[placement] = state;
    }

    static void BeginSession(Offer offer)
    {
        // A step that was used up in the last session ended with it. Otherwise, there would be no offer in this one.
        var state = States.TryGetValue(offer.Placement, out var stored) ? SkipUsedUpStep(offer, stored) : NewState;
        // An offer begins with its first step if it is new, has ended, or if its step was removed from the configuration. A removed
        // step's countdown of appearances continues for the first step.
        if (FindStep(offer, state) == null)
            state = state with { CurrentItemId = offer.ItemsList.FirstOrDefault()?.ItemId ?? "", SessionsToLowerOffer = NotStarted };
        else if (state.SessionsToLowerOffer > 0)
            state = state with { SessionsToLowerOffer = state.SessionsToLowerOffer - 1 };
        States[offer.Placement] = SkipUsedUpStep(offer, state);
    }

    /// <summary>Returns the state after moving on to the next step if one of the countdowns has reached 0.</summary>
    static OffersState SkipUsedUpStep(Offer offer, OffersState state)
    {
        var isUsedUp = state.AppearancesToLowerOffer == 0 || state.SessionsToLowerOffer == 0;
        return isUsedUp ? MoveTo(FindStep(offer, state)?.ItemIfNotBought, state) : state;
    }

    static OffersState MoveTo(string? itemId, OffersState state) =>
        state with { CurrentItemId = itemId ?? "", SessionsToLowerOffer = NotStarted, AppearancesToLowerOffer = NotStarted };

    /// <summary>Returns whether the player can buy the offer now.</summary>
    static bool IsOfferActive(Offer offer, OffersState state)
    {
        var isCoolingDown = state.LastPurchaseLevel > 0 && Data.Meta.CurrentLevel.Value < state.LastPurchaseLevel + offer.NextCooldown;
        // MaxPurchases doesn't include the first purchase.
        var isSoldOut = offer.MaxPurchases > 0 && state.PurchaseCount > offer.MaxPurchases;
        return !isCoolingDown && !isSoldOut;
    }

    static Offer? FindOffer(string placement) => Array.Find(Data.Configs.Offers.Offers, offer => offer.Placement == placement);

    static Step? FindStep(Offer offer, OffersState state) => Array.Find(offer.ItemsList, step => step.ItemId == state.CurrentItemId);

    void OnPurchaseComplete(string productId, int quantity, PurchaseCompleteStatus status)
    {
        foreach (var placement in States.Keys.ToArray())
            if (GetCurrentItem(placement) is { } step && service.GetSellableItem(step.ItemId)?.ProductId == productId)
            {
                var state = States[placement];
                States[placement] = MoveTo(step.ItemIfBought, state) with { LastPurchaseLevel = Data.Meta.CurrentLevel.Value, PurchaseCount = state.PurchaseCount + 1 };
            }
    }
}
