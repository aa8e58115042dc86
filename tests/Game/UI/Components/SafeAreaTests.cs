using DataStorage;
using Driver;
using Engine;
using Kesh.Services.Ui;
using PelkoKitWrapper;
using Services;

namespace GameTests.UI.Components;

public class SafeAreaTests
{
    [Fact]
    public void APanelStaysAboveTheBanner()
    {
        using var game = new GameDriver(1080, 1920).WithServices();
        var panel = game.Show(new global::UI.Components.AdjustToSafeArea { AdjustForTopNotch = true, AdjustForPelkokitBanner = true, ReduceBannerSize = 20 });
        var height = (PelkoKit.GetBackgroundBannerSize() - 20) / 1920;
        Assert.True(height > 0);

        AssertLowerEdge(0);
        ServiceLocator.BannerService.ShowBanner();
        // Players who haven't been asked to rate the game yet see no banner.
        AssertLowerEdge(0);
        Data.Meta.RateUsShown.Value = true;
        AssertLowerEdge(height);
        game.Resize(540, 960);
        AssertLowerEdge((PelkoKit.GetBackgroundBannerSize() - 20) / 960);
        PelkoKit.enablePremium();
        AssertLowerEdge(0);

        // The panel follows the banner only until it is disabled for the first time.
        panel.Active = false;
        PelkoKit.disablePremium();
        panel.Active = true;
        AssertLowerEdge(0);

        void AssertLowerEdge(float expected)
        {
            game.Run(0.6f);
            Assert.Equal((expected, 1), (panel.Rect.AnchorMin.Y, panel.Rect.AnchorMax.Y));
        }
    }

    [Theory]
    [InlineData(2160, SafeAreaAlign.Stretch, 0, 2160)]
    // On narrow screens, margins apply that the device doesn't report: 4.187 % of the height below, and 204 pixels in total.
    [InlineData(2400, SafeAreaAlign.Stretch, 100.49f, 2296.49f)]
    [InlineData(2400, SafeAreaAlign.Top, 2296.49f, 2296.49f)]
    // A banner takes 100 density-independent pixels, which are 300 pixels here.
    [InlineData(2400, SafeAreaAlign.Bottom, 400.49f, 400.49f, true)]
    public void ThePanelForOtherGamesFitsTheSafeArea(int height, SafeAreaAlign align, float lower, float upper, bool hasBanner = false)
    {
        using var game = new GameDriver(1080, height);
        Display.Dpi = 480;
        var panel = game.Show(new Kesh.Services.Ui.AdjustToSafeArea { Align = align, CanHavePelkokitBanner = hasBanner });
        Assert.Equal(lower, panel.Rect.AnchorMin.Y * height, 0.01f);
        Assert.Equal(upper, panel.Rect.AnchorMax.Y * height, 0.01f);
    }
}
