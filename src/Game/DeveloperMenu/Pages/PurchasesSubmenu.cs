using DataStorage;
using DynamicDebugMenu.Elements;
using Engine;
using Kesh.Extensions;
using Kesh.Services;

namespace Services.DebugTools.Submenu;

/// <summary>The menu page for the player's purchases and offers.</summary>
public static class PurchasesSubmenu
{
    static Purchases Purchases => Data.Purchases;

    public static void Create(DDMContext context) => Tools.Debug.Submenu.Create(context, "Purchases", GenerateContent);

    public static void GenerateContent(DDMContext context)
    {
        var now = App.UtcNow;
        AddButton("Reset store item history", static () =>
        {
            Purchases.PurchaseHistory.Clear();
            // Products that can be bought only once are then given again.
            Purchases.GrantedTransactions.Clear();
            Purchases.SaveState();
            ServiceLocator.PurchaseService.Debug.ResetTimers();
        });
        AddLabel($"No ads timeout left: {Describe(Purchases.NoAdsNextShowTime.Value - now)}");
        AddButton("Reset NoAds timeout", static () => Purchases.NoAdsNextShowTime.Value = App.UtcNow);
        AddButton("Reset NoAds offers state", static () =>
        {
            Purchases.NoAdsChainStepIndex.Value = 0;
            // Restarts the step time, which only this page shows.
            Purchases.LastShownNoAdsTime.Value = App.UtcNow;
        });
        AddLabel($"No ads offers step index: {Purchases.NoAdsChainStepIndex.Value}");
        var lastShown = Purchases.LastShownNoAdsTime.Value;
        AddLabel($"No ads offers step time : {(lastShown == default ? "never shown" : Describe(now - lastShown))}");
        AddButton("Skip NoAds offers state +1h", static () => MoveLastShownBack(TimeSpan.FromHours(1)));
        AddButton("Skip NoAds offers state +1d", static () => MoveLastShownBack(TimeSpan.FromDays(1)));
        AddButton("Reset shown offers", static () =>
        {
            Purchases.OfferStates.Clear();
            // Begins each offer with its first step.
            var offers = GlobalServiceContainer.Get<OffersService>()!;
            offers.DeInit();
            offers.Init();
        });
        AddLabel($"Deferred purchases: {string.Join(", ", Purchases.AwaitingPurchases.Select(static purchase => purchase.ProductId))}");
        AddLabel($"Purchased non-consumables: {string.Join(", ", Purchases.PurchasedNonConsumables)}");
        AddLabel($"Time after purchase: {DescribeLastPurchase()}");
        // The publisher's own purchasing module isn't part of this game.
        AddLabel("PELKOKIT_PURCHASING is disabled");

        void AddLabel(string text) => DDMLabel.Create(context, text);
        void AddButton(string label, Action onClick) => DDMButton.Create(context, label, () =>
        {
            onClick();
            context.Main.ReloadCurrentPage();
        });
    }

    static string Describe(TimeSpan duration) => (duration > TimeSpan.Zero ? duration : TimeSpan.Zero).ToConfigString();

    /// <summary>Moves the time of the last offer into the past. Does nothing if there was no offer yet.</summary>
    static void MoveLastShownBack(TimeSpan by)
    {
        if (Purchases.LastShownNoAdsTime.Value > DateTime.MinValue + by)
            Purchases.LastShownNoAdsTime.Value -= by;
    }

    static string DescribeLastPurchase() =>
        Purchases.LastPurchaseTime.Values.LastOrDefault() is > 0 and var ticks
            ? (ServiceLocator.PurchaseService.TimeProvider.Now - ticks.ToTime()).ToConfigString()
            : "you had no purchases";
}
