using DataStorage;
using Driver;
using Engine.Interface;
using Gameplay.Configs;
using PelkoKitWrapper.StandIn;
using Services;
using UI;
using UI.Components;
using UI.Popups;

namespace GameTests.UI.Popups;

public sealed class BuyBoosterPopupTests : IDisposable
{
    readonly GameDriver _game = new GameDriver().WithScreens();

    /// <summary>The number of offered videos that were reported to analytics.</summary>
    int _offers;

    public BuyBoosterPopupTests()
    {
        Data.Configs.Boosters.InitWithRemote("""
            {"Boosters": [
                {"Type": "Hint", "Cost": 40, "AmountInPurchase": 2, "AmountInAdReward": 1},
                {"Type": "Magnet", "Cost": 250, "AmountInPurchase": 1, "AmountInAdReward": 3, "RemoveRiruvu": 7}]}
            """);
        Data.Meta.GoldAmount.Value = 100;
        LocalPublisher.Current.Events.Written += line => _offers += line.Contains("offer") ? 1 : 0;
    }

    public void Dispose() => _game.Dispose();

    [Theory]
    [InlineData(BoosterType.Hint, true, "{Booster.Hint.Name}, {Booster.Hint.Description}, x2, 40, {Advertisement.Watch}", 1)]
    [InlineData(BoosterType.Hint, false, "{Booster.Hint.Name}, {Booster.Hint.Description}, x2, 40", 0)]
    [InlineData(BoosterType.Magnet, true, "{Booster.Magnet.Name}, {Booster.Magnet.Description 7}, 250, x3, {Advertisement.Watch}", 1)]
    public async Task ThePopupDescribesTheOfferedBooster(BoosterType type, bool hasVideos, string expected, int offers)
    {
        Data.Meta.Ads.RewardedState.AdBoostersEnabled.Value = hasVideos;
        var popup = await Show(type);
        Assert.Equal((Fill(expected), offers), (string.Join(", ", popup.Object.Find<PopupWindow>()!.Object.FindAll<Label>().Select(static label => label.Text)), _offers));
    }

    [Theory]
    [InlineData(BoosterType.Hint, false, Conduct.Usual, 2, 60, false)]
    // The player has too little gold.
    [InlineData(BoosterType.Magnet, false, Conduct.Usual, 0, 100, true)]
    [InlineData(BoosterType.Magnet, true, Conduct.AtOnce, 3, 100, false)]
    // The popup also closes if the video fails.
    [InlineData(BoosterType.Magnet, true, Conduct.Failing, 0, 100, false)]
    public async Task ABoosterCostsGoldOrAVideo(BoosterType type, bool isVideo, Conduct videos, int boosters, int gold, bool isStillOpen)
    {
        LocalPublisher.Current.Advertisements.Conduct = videos;
        var popup = await Show(type);
        _game.Click(isVideo ? popup.Object.Find<AdRewardButton>()! : popup.Object.Find<GoldButton>()!);
        _game.Run(0.2f);
        Assert.Equal((boosters, gold), (Data.Boosters.GetData(type).Amount, Data.Meta.GoldAmount.Value));
        Assert.Equal(isStillOpen, ServiceLocator.UI.IsShown(ScreenNames.BuyBoosterPopup));
    }

    async Task<BuyBoosterPopup> Show(BoosterType type)
    {
        var popup = await ServiceLocator.UI.Show<BuyBoosterPopup>(ScreenNames.BuyBoosterPopup);
        popup.Setup(type);
        _game.Run(0.5f);
        return popup;
    }
}
