using DataStorage;
using Engine;
using Engine.Tasks;
using Gameplay.Configs;
using Kesh.Services.Ui;
using UI;
using UI.Screens;

namespace Services.Ads;

/// <summary>
/// Offers to remove the advertisements, at certain moments. Each call reports once that the player is through with it, also
/// when nothing was shown.
/// </summary>
public static class NoAdsService
{
    /// <summary>Set once the game has begun with an offer.</summary>
    static readonly PerGame<object> StartShowed = new();

    static DataStorage.Ads Ads => Data.Meta.Ads;
    static NoAdsOfferConfig Config => Data.Configs.NoAdsOfferConfig;
    static int Level => Data.Meta.CurrentLevel.Value;

    /// <summary>Once in a run of the game.</summary>
    public static void ShowNoAdsStart(Action finished)
    {
        var isDue = !DisableShowNoAds() && Config.ShowNoAdsInStart && StartShowed.Value == null;
        if (isDue)
        {
            StartShowed.Value = new();
            Ads.LastLevelShowInter.Value = Level;
        }
        Offer(isDue, finished).Forget();
    }

    /// <summary>An advertisement has just closed.</summary>
    public static void ShowNoAdsAfterInter(Action finished)
    {
        var counts = !DisableShowNoAds() && Config.StepInterShowNoAds != -1;
        if (counts)
            Ads.CountShowInter.Value++;
        var isDue = counts && Ads.CountShowInter.Value >= Config.StepInterShowNoAds;
        if (isDue)
            Ads.CountShowInter.Value = 0;
        Offer(isDue, finished).Forget();
    }

    public static void ShowNoAdsAfterLoadLevel(Action finished)
    {
        var isDue = !DisableShowNoAds() && Config.StepLevelShowNoAds != -1 && Level - Ads.LastLevelShowInter.Value >= Config.StepLevelShowNoAds;
        if (isDue)
            Ads.LastLevelShowInter.Value = Level;
        Offer(isDue, finished).Forget();
    }

    /// <summary>Whether this player gets no such offers now.</summary>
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
            // The next level waits for it, whatever became of the popup.
            finished();
        }
    }
}
