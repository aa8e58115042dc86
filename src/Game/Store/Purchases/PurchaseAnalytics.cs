using Engine;
using Engine.Tasks;
using Kesh.Services;
using Services;

namespace Kesh.Store.Purchases;

/// <summary>Who opened the store: the player or the game.</summary>
public enum OpenStoreType { Manual = 1, Force = 2 }

/// <summary>Reports offers, purchases and their results, each with the screen that the player was on.</summary>
public sealed class PurchaseAnalytics : IService
{
    string? _storeSource;

    /// <summary>How the store was opened; 0 as long as <see cref="TrackStoreOpenButton"/> hasn't been called.</summary>
    OpenStoreType _storeOpenType;

    string? _currentScreen;

    /// <summary>The result of a purchase. Reports contain its number.</summary>
    public enum IapResultType { Cancelled = 0, Success = 1, NoConnection = 2, Other = 3, SuccessAfterFailed = 16 }

    public void Init() => ServiceLocator.UI.TopScreenChangedEvent += OnScreenChanged;
    public void DeInit() => ServiceLocator.UI.TopScreenChangedEvent -= OnScreenChanged;

    /// <summary>
    /// Sets the place where the player has opened the store, for all reports until the top screen changes. The game doesn't
    /// call this, so its reports contain the current screen instead.
    /// </summary>
    public void TrackStoreOpenButton(string source) => (_storeSource, _storeOpenType) = (source, OpenStoreType.Manual);

    public void SendIapOfferEvent(string productId) => Send("iap_offer", productId).Forget();
    public void SendIapAttemptEvent(string productId) => Send("iap_attempt", productId).Forget();

    /// <param name="productId">The product's id; null if it is unknown.</param>
    public void SendIapResultEvent(string? productId, IapResultType resultType) => Send("iap_result", productId, resultType).Forget();

    public void SendPurchaseStatus(string productId, string status) =>
        ServiceLocator.PelkoKit.TrackEvent("purchase_status", 0, 0, Json.Write(new { bundle_id = productId, status }), "");

    /// <summary>The product's price and currency in the platform's store, as JSON; empty if there is no price yet.</summary>
    public static string GetProductExtra(string productId) =>
        ServiceLocator.PurchaseService.GetPriceInfo(productId) is { } info ? Json.Write(new { price = info.Price, currency = info.Currency }) : "";

    void OnScreenChanged(string? panelName)
    {
        // The player has left the place where they opened the store. From now on, the store counts as opened by the game.
        if (_storeSource != null)
            (_storeSource, _storeOpenType) = (null, OpenStoreType.Force);
        _currentScreen = panelName;
    }

    /// <summary>Sends a report in the next frame, so that the purchase doesn't wait for it.</summary>
    /// <param name="result">The result of a purchase; null for an offer or an attempt, which is reported with 0.</param>
    async Task Send(string eventName, string? productId, IapResultType? result = null)
    {
        var (openType, source) = (_storeOpenType, _storeSource ?? _currentScreen);
        // A purchase from an earlier run can complete before the first screen is shown.
        if (result != null && string.IsNullOrEmpty(source))
            source = "MainScreen";
        await Wait.Frame();
        var isLate = result == IapResultType.SuccessAfterFailed;
        ServiceLocator.PelkoKit.TrackTagEvent(
            eventName, productId ?? "", (int)openType, (int)(isLate ? IapResultType.Success : result ?? 0), isLate ? 1 : 0, source,
            productId == null ? "" : GetProductExtra(productId));
    }
}
