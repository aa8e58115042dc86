using Engine.Interface;
using Engine.Tasks;
using PelkoKitWrapper.StandIn;

namespace PelkoKitWrapper;

public static partial class PelkoKit
{
    /// <summary>Whether an advertisement between levels can be shown now. The local stand-in ignores the countdown.</summary>
    public static bool isInterstitialAvailable(string place, int countdown) => !isPremium() && Publisher.Advertisements.MayComeAt(place);

    public static bool isRewardedAvailable(string place) => Publisher.Advertisements.IsAvailable;

    /// <summary>Shows an advertisement between levels. Returns false, without calling back, if there is none to show.</summary>
    public static bool showInterstitial(string place, Action? onClose)
    {
        if (!isInterstitialAvailable(place, countdown: 0))
            return false;
        Show().Forget();
        return true;

        async Task Show()
        {
            await Ask(static () => Publisher.Advertisements.Show(isRewarded: false), failure: false);
            onClose?.Invoke();
        }
    }

    /// <summary>Shows a rewarded advertisement. Always calls back, with true if the player has earned the reward.</summary>
    public static void showRewarded(string place, Action<bool>? onClose)
    {
        Show().Forget();

        async Task Show()
        {
            var isWatched = await Ask(static () => Publisher.Advertisements.Show(isRewarded: true), failure: false);
            Report("rewarded", ("place", place), ("watched", isWatched));
            onClose?.Invoke(isWatched);
        }
    }

    public static void showBanner()
    {
        if (!isPremium())
            Publisher.Banner.Show();
    }

    public static void hideBanner() => Publisher.Banner.Hide();

    /// <summary>The height that is kept free for the banner, in pixels.</summary>
    public static float GetBackgroundBannerSize() => isPremium() ? 0 : LocalBanner.Height * Canvas.PixelsPerUnit;
}
