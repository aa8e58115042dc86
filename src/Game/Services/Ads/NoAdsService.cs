using DataStorage;
using Engine;
using Engine.Tasks;
using Gameplay.Configs;
using Kesh.Services.Ui;
using UI;
using UI.Screens;

namespace Services.Ads;

/// <summary>
/// Offers to remove the advertisements at certain moments. Each method calls back when the player has closed the offer, or at
/// once if none is due.
/// </summary>
public static class NoAdsService
{
    /// <summary>The configured interval between offers that disables them.</summary>
    const int Never = -1;

    /// <summary>Not null once the offer was shown at the start of the game.</summary>
    static readonly PerGame<object> StartShowed = new();

    /// <summary>
    /// The stored state. <c>CountShowInter</c> counts the advertisements since the last offer by <see cref="ShowNoAdsAfterInter"/>.
    /// Despite its name, <c>LastLevelShowInter</c> is the level of the last offer by the other methods.
    /// </summary>
    static DataStorage.Ads Ads => Data.Meta.Ads;

    static NoAdsOfferConfig Config => Data.Configs.NoAdsOfferConfig;
    static int Level => Data.Meta.CurrentLevel.Value;

    /// <summary>Whether the removal of advertisements can be offered to the player at the moment.</summary>
    static bool CanOffer => !DisableShowNoAds();

    /// <summary>Shows the offer at the start of the game, at most once per run.</summary>
    public static void ShowNoAdsStart(Action finished)
    {
        var isDue = CanOffer && Config.ShowNoAdsInStart && StartShowed.Value == null;
        if (isDue)
        {
            StartShowed.Value = new();
            Ads.LastLevelShowInter.Value = Level;
        }
        Offer(isDue, finished).Forget();
    }

    /// <summary>Shows the offer after a certain number of advertisements. Call this whenever one has closed.</summary>
    public static void ShowNoAdsAfterInter(Action finished)
    {
        var isCounted = CanOffer && Config.StepInterShowNoAds != Never;
        if (isCounted)
            Ads.CountShowInter.Value++;
        var isDue = isCounted && Ads.CountShowInter.Value >= Config.StepInterShowNoAds;
        if (isDue)
            Ads.CountShowInter.Value = 0;
        Offer(isDue, finished).Forget();
    }

    /// <summary>Shows the offer after a certain number of levels. Call this whenever a level was loaded.</summary>
    public static void ShowNoAdsAfterLoadLevel(Action finished)
    {
        var isDue = CanOffer && Config.StepLevelShowNoAds != Never && Level - Ads.LastLevelShowInter.Value >= Config.StepLevelShowNoAds;
        if (isDue)
            Ads.LastLevelShowInter.Value = Level;
        Offer(isDue, finished).Forget();
    }

    /// <summary>Returns true if the removal of advertisements can't be offered to the player at the moment.</summary>
    public static bool DisableShowNoAds() =>
        ServiceLocator.PelkoKit.IsPremium() || !Config.IsDueAt(Level) || !Ads.RewardedState.NoAdOffersEnabled.Value;

    static async Task Offer(bool isDue, Action finished)
    {
        try
        {
            if (isDue)
                await ServiceLocator.UI.ShowAndWaitCloseAsync<BaseScreen>(ScreenNames.NoAdsOffer);
        }
        finally
        {
            // The next level waits for this call, even if the popup has failed.
            finished();
        }
    }
}
