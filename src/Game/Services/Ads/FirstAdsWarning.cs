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

/// <summary>Warns the player before the very first advertisement that comes by itself, and offers a way to be rid of them all.</summary>
public sealed class FirstAdsWarning(FirstAdsWarningConfig config, PurchaseService purchases) : IService
{
    /// <summary>In reports.</summary>
    const string Name = "FirstAdsWarning";

    public enum ActionType { CloseClicked, WatchAdsClicked, GoToShopClicked }

    static DataStorage.Ads Ads => Data.Meta.Ads;

    /// <summary>Over when the player has decided. After a visit to the store without a purchase they are asked once more.</summary>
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
            // The player hasn't read it: it comes before the next one.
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
        // Closed by something else.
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

    /// <summary>Over when the store is closed, or at once when there is no more need for it. True when there are no more advertisements.</summary>
    async Task<bool> VisitStore()
    {
        PelkoKit.trackEvent("shop", 1, Name, "");
        var store = await ServiceLocator.UI.Show<BaseScreen>(ScreenNames.StoreScreen);
        var isOver = new Completion();
        store.OnClose += Leave;
        purchases.OnPurchaseCompleteEvent += OnPurchaseComplete;
        await isOver.Task;
        purchases.OnPurchaseCompleteEvent -= OnPurchaseComplete;
        store.Close();
        return ServiceLocator.PelkoKit.IsPremium();

        void Leave() => isOver.TrySetResult();

        void OnPurchaseComplete(string productId, int quantity, PurchaseCompleteStatus status)
        {
            if (ServiceLocator.PelkoKit.IsPremium())
                Leave();
        }
    }
}
