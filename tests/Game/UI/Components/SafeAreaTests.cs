using DataStorage;
using Driver;
using Engine;
using Kesh.Services.Ui;
using PelkoKitWrapper;
using Services;
using GamePanel = UI.Components.AdjustToSafeArea;
using KeshPanel = Kesh.Services.Ui.AdjustToSafeArea;

namespace GameTests.UI.Components;

/// <summary>Tests both components named AdjustToSafeArea: that of this game, and that of Kesh for any game.</summary>
public class SafeAreaTests
{
    // A slim screen in pixels. Kesh assumes that its lower end is covered by the same share of its height as on a screen of 2,436
    // pixels, where it is 102, and both ends together always by twice 102.
    const int SlimHeight = 2400, BannerHeight = 300;
    const float CoveredBelow = SlimHeight * 102f / 2436, CoveredAbove = 204 - CoveredBelow;

    [Fact]
    public void APanelStaysAboveTheBanner()
    {
        const float Overlap = 20;
        using var game = new GameDriver(1080, 1920).WithServices();
        var panel = game.Show(new GamePanel { AdjustForTopNotch = true, AdjustForPelkokitBanner = true, ReduceBannerSize = Overlap });
        AssertIsAboveBanner(false);
        ServiceLocator.BannerService.ShowBanner();
        // Players who haven't been asked to rate the game yet see no banner.
        AssertIsAboveBanner(false);
        Data.Meta.RateUsShown.Value = true;
        AssertIsAboveBanner(true);
        game.Resize(540, 960);
        AssertIsAboveBanner(true);
        PelkoKit.enablePremium();
        AssertIsAboveBanner(false);

        // A panel that has been disabled no longer adjusts itself, even when it is enabled again.
        panel.Active = false;
        PelkoKit.disablePremium();
        panel.Active = true;
        AssertIsAboveBanner(false);

        void AssertIsAboveBanner(bool expected)
        {
            game.Run(0.6f);
            var lowerEdge = expected ? (PelkoKit.GetBackgroundBannerSize() - Overlap) / Display.Height : 0;
            Assert.Equal(expected, lowerEdge > 0);
            Assert.Equal((lowerEdge, 1), (panel.Rect.AnchorMin.Y, panel.Rect.AnchorMax.Y));
        }
    }

    [Theory]
    [InlineData(2160, SafeAreaAlign.Stretch, 0, 2160)]
    // A slim screen is covered at both ends, even if the device doesn't report it.
    [InlineData(SlimHeight, SafeAreaAlign.Stretch, CoveredBelow, SlimHeight - CoveredAbove)]
    // Aligned to one end, the panel has both anchors there.
    [InlineData(SlimHeight, SafeAreaAlign.Top, SlimHeight - CoveredAbove, SlimHeight - CoveredAbove)]
    [InlineData(SlimHeight, SafeAreaAlign.Bottom, CoveredBelow + BannerHeight, CoveredBelow + BannerHeight, true)]
    public void APanelOfKeshFitsTheSafeArea(int height, SafeAreaAlign align, float lower, float upper, bool hasBanner = false)
    {
        using var game = new GameDriver(1080, height);
        Display.Dpi = 480;
        var panel = game.Show(new KeshPanel { Align = align, CanHavePelkokitBanner = hasBanner });
        Assert.Equal(lower, panel.Rect.AnchorMin.Y * height, 0.01f);
        Assert.Equal(upper, panel.Rect.AnchorMax.Y * height, 0.01f);
    }
}
