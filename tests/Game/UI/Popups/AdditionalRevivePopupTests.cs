using DataStorage;
using Driver;
using Engine.Interface;
using Gameplay.Level;
using PelkoKitWrapper.StandIn;
using Services;
using UI;
using UI.Components;
using UI.Popups;

namespace GameTests.UI.Popups;

public sealed class AdditionalRevivePopupTests : IDisposable
{
    readonly GameDriver _game = new GameDriver().WithScreens();
    readonly List<int> _bought = [];

    public AdditionalRevivePopupTests()
    {
        Data.Configs.AdditionalReviveConfig.InitWithRemote("""
            {
                "Enable": true,
                "Steps": {"Amount": 5, "ReviveVariants": ["All"], "RevivePrices": [150, 300]},
                "Time": {"Amount": 30, "ReviveVariants": ["OnlyGold"], "RevivePrices": [200]},
                "Stars": {"Amount": 1, "ReviveVariants": ["OnlyAd"], "RevivePrices": [1]}
            }
            """);
        Data.Meta.GoldAmount.Value = 160;
    }

    public void Dispose() => _game.Dispose();

    [Theory]
    [InlineData(LoseConditionType.Steps, 4, "+5", "4, 150, {Advertisement.Watch}")]
    [InlineData(LoseConditionType.Time, 95, "+30s", "01:35, 200")]
    // Stars share the label of the moves for what is left.
    [InlineData(LoseConditionType.Stars, 1, "+1", "1, {Advertisement.Watch}")]
    public async Task TheOfferDependsOnTheLoseCondition(LoseConditionType type, int left, string amount, string prices)
    {
        var popup = await Show(type, left);
        var (texts, unit) = ($"Additional.{type}.RevivePopup.Label", type == LoseConditionType.Time ? "Time" : "Steps");
        var expected = Fill($"{{{texts}.Title}}, {amount}, {{{texts}.Description}}, {{{unit}.Left.Label}}, {prices}");
        Assert.Equal(expected, string.Join(", ", popup.Object.Find<PopupWindow>()!.Object.FindAll<Label>().Select(static label => label.Text)));
    }

    [Fact]
    public async Task APurchaseIsGivenAndCountedOnce()
    {
        LocalPublisher.Current.Advertisements.Conduct = Conduct.Failing;
        var popup = await Show(LoseConditionType.Steps, 4);
        _game.Click(popup.Object.Find<AdRewardButton>()!);
        _game.Run(0.2f);
        Assert.Empty(_bought);
        Assert.True(ServiceLocator.UI.IsShown(ScreenNames.AdditionalRevivePopup));

        _game.Click(popup.Object.Find<GoldButton>()!);
        Assert.Equal([5], _bought);
        Assert.Equal((1, 10), (Data.Meta.AdditionalReviveStepsCount.Value, Data.Meta.GoldAmount.Value));
        Assert.False(ServiceLocator.UI.IsShown(ScreenNames.AdditionalRevivePopup));

        _game.Run(0.5f);
        popup = await Show(LoseConditionType.Steps, 4);
        Assert.Equal(300, popup.Object.Find<GoldButton>()!.Price);
    }

    async Task<AdditionalRevivePopup> Show(LoseConditionType type, int left)
    {
        var popup = await ServiceLocator.UI.Show<AdditionalRevivePopup>(ScreenNames.AdditionalRevivePopup);
        popup.Setup(new Condition(type, left), _bought.Add);
        _game.Run(0.5f);
        return popup;
    }

    /// <summary>A condition with a fixed value, as the popup only reads it.</summary>
    sealed class Condition(LoseConditionType type, int value) : BaseLoseCondition
    {
        public override LoseConditionType ConditionType => type;
        public override int Value => value;

        public override bool IsLost() => false;
        public override void SetupValue() { }
        public override void AddExtraValue(int value) { }
    }
}
