using DataStorage;
using Engine;
using Engine.Tasks;
using Gameplay.Configs;
using Kesh.Services;
using Kesh.Services.Ui;
using Kesh.Store.Purchases;
using PelkoKitWrapper;
using UI;

namespace Services.Ads;

/// <summary>Warns the player before the first advertisement that appears by itself, and offers to remove all of them.</summary>
public sealed class FirstAdsWarning(FirstAdsWarningConfig config, PurchaseService purchases) : IService
{
    /// <summary>The warning's name in analytics.</summary>
    const string Name = "FirstAdsWarning";

    public enum ActionType { CloseClicked, WatchAdsClicked, GoToShopClicked }

    static DataStorage.Ads Ads => Data.Meta.Ads;

    /// <summary>
    /// Shows the warning if it is due, and waits until the player has decided. If they visit the store without buying the
    /// removal, they are asked again.
    /// </summary>
    public async Task ShowNotification(bool isAdsReadyToShow, int currentLevel)
    {
        if (!isAdsReadyToShow || !IsDue())
            return;
        try
        {
            while (await Ask() == ActionType.GoToShopClicked && !await VisitStore())
            {
            }
        }
        catch (Exception error)
        {
            // The player may not have read the warning. It is shown again before the next advertisement.
            Log.Error(error, Name);
            return;
        }
        Ads.FirstAdsWarningWasShownAtLevel.Value = currentLevel;
    }

    bool IsDue() =>
        config.Enabled && !ServiceLocator.PelkoKit.IsPremium() && Ads.FirstAdsWarningWasShownAtLevel.Value <= 0
        && !(config.ShowOnlyForNewUsers && Ads.CountShowInter.Value > 0);

    static async Task<ActionType> Ask()
    {
        var screen = await ServiceLocator.UI.Show<FirstAdsWarningScreen>(FirstAdsWarningScreen.Key);
        var answer = new Completion<ActionType>();
        screen.WatchAdsClicked += () => Answer(ActionType.WatchAdsClicked, "watch_ads");
        screen.GoToShopClicked += () => Answer(ActionType.GoToShopClicked, "open_shop");
        screen.CloseClicked += () => Answer(ActionType.CloseClicked, "close");
        // The screen can also be closed from elsewhere.
        screen.OnClose += () => answer.TrySetResult(ActionType.CloseClicked);
        var action = await answer.Task;
        screen.Close();
        return action;

        void Answer(ActionType action, string element)
        {
            if (answer.TrySetResult(action))
                PelkoKit.trackClick(Name, element);
        }
    }

    /// <summary>
    /// Opens the store, and waits until it closes or the player has bought the removal of advertisements. Returns whether they
    /// have.
    /// </summary>
    async Task<bool> VisitStore()
    {
        PelkoKit.trackEvent("shop", param1: 1, Name, "");
        var store = await ServiceLocator.UI.Show<BaseScreen>(ScreenNames.StoreScreen);
        var visit = new Completion();
        store.OnClose += EndVisit;
        purchases.OnPurchaseCompleteEvent += OnPurchaseComplete;
        await visit.Task;
        purchases.OnPurchaseCompleteEvent -= OnPurchaseComplete;
        store.Close();
        return ServiceLocator.PelkoKit.IsPremium();

        void EndVisit() => visit.TrySetResult();

        void OnPurchaseComplete(string productId, int quantity, PurchaseCompleteStatus status)
        {
            if (ServiceLocator.PelkoKit.IsPremium())
                EndVisit();
        }
    }
}
