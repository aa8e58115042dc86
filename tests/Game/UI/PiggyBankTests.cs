using DataStorage;
using Driver;
using Engine.Interface;
using Engine.Windowing;
using Kesh.Services;
using Look;
using PelkoKitWrapper.StandIn;
using PelkoPiggyBank;
using Services;
using UI;
using UI.Components;
using UI.Screens;

namespace GameTests.UI;

/// <summary>Tests a piggy bank that can be broken from 600 coins on and holds 1,200.</summary>
public sealed class PiggyBankTests : IDisposable
{
    readonly GameDriver _game = new GameDriver().WithScreens();
    readonly PiggyBankScreenViewModel _screens;

    public PiggyBankTests()
    {
        Data.Configs.PiggyBank.Change("""{"Interval": {"Min": 600, "Max": 1200}}""");
        _screens = new(ServiceLocator.UI, Bank, GlobalServiceContainer.Get<PiggyBankAnalytics>()!);
    }

    static PiggyBankService Bank => GlobalServiceContainer.Get<PiggyBankService>()!;

    PillButton BreakButton => Find<PiggyBankScreen>().Object.FindAll<PillButton>().Single();

    public void Dispose() => _game.Dispose();

    [Theory]
    [InlineData(false, 25, 40, 25, 50)]
    // Halves are rounded to the even number.
    [InlineData(true, 0.5f, 5, 2, 4)]
    [InlineData(true, 0.5f, 7, 4, 8)]
    [InlineData(false, 2000, 0, 1200, 1200)]
    public void EachWinFillsThePiggyBankUntilItIsFull(bool isShare, float value, int reward, int afterOneWin, int afterTwoWins)
    {
        Configure(isShare, value);
        Assert.Equal(afterOneWin, Bank.AddRewardIfEnabled(reward));
        Bank.AddRewardIfEnabled(reward);
        Bank.SetState(enabled: false);
        Assert.Equal((0, afterTwoWins), (Bank.AddRewardIfEnabled(reward), Bank.AccumulatedReward));

        // The coins are still there after a restart.
        using var next = new GameDriver(saveFolder: _game.SaveFolder).WithScreens();
        Assert.Equal(afterTwoWins, Bank.AccumulatedReward);
    }

    [Fact]
    public void CoinsAboveALoweredLimitAreKept()
    {
        Bank.ForceSetRewardValue(1100);
        Data.Configs.PiggyBank.Change("""{"Interval": {"Min": 600, "Max": 1000}}""");
        Assert.Equal((0, 1100), (Bank.AddReward(20), Bank.AccumulatedReward));
    }

    [Fact]
    public void ThePiggyBankAsksForAttentionAtEachGoal()
    {
        var news = new List<bool>();
        Bank.NotificationStateChanged += news.Add;
        Bank.ForceSetRewardValue(599);
        Bank.ForceSetRewardValue(600);
        Bank.DisableNotification();
        Assert.False(Bank.HasNotification);
        Bank.ForceSetRewardValue(1100);
        Bank.ForceSetRewardValue(5000);
        Assert.Equal([true, false, true], news);
        Assert.Equal((PiggyBankState.Full, 1200), (Bank.GetState(), Bank.AccumulatedReward));
    }

    [Fact]
    public void AnEmptyPiggyBankIsNotForSale()
    {
        Data.Configs.PiggyBank.Change("""{"Interval": {"Min": 0, "Max": 1200}}""");
        Assert.Equal(PiggyBankState.Empty, Bank.GetState());
        Bank.ForceSetRewardValue(1);
        Assert.Equal(PiggyBankState.SemiFull, Bank.GetState());
    }

    [Fact]
    public void AFullPiggyBankCanBeBrokenWhateverItsLimits()
    {
        Data.Configs.PiggyBank.Change("""{"Interval": {"Min": 1500, "Max": 1200}}""");
        Bank.ForceSetRewardValue(5000);
        Assert.Equal((PiggyBankState.Full, true), (Bank.GetState(), Bank.IsMinimumAchieved));
    }

    [Theory]
    [InlineData(Conduct.AtOnce, 900)]
    [InlineData(Conduct.Failing, 0)]
    [InlineData(Conduct.Cancelled, 0)]
    [InlineData(Conduct.Unavailable, 0)]
    public async Task BreakingThePiggyBankPaysOnceOrChangesNothing(Conduct conduct, int paid)
    {
        Bank.ForceSetRewardValue(900);
        LocalPublisher.Current.Shop.Conduct = conduct;
        await _screens.OpenScreen();
        CloseExplanation();
        var gold = Data.Meta.GoldAmount.Value;
        _game.Click(BreakButton);
        _game.Run(3);
        Assert.Equal((gold + paid, 900 - paid), (Data.Meta.GoldAmount.Value, Bank.AccumulatedReward));
        if (paid == 0)
        {
            // After a message, the pig must still be there. There is none if the player has cancelled.
            if (conduct != Conduct.Cancelled)
                _game.Press(Key.Escape);
            _game.Run(1);
            Assert.True(Find<PiggyBankScreen>().Interactable);
        }
        else
            Assert.Empty(_game.App.World.FindAll<PiggyBankScreen>());

        // Both amounts are saved. Otherwise the same coins could be paid out again after a restart.
        using var next = new GameDriver(saveFolder: _game.SaveFolder).WithScreens();
        Assert.Equal((gold + paid, 900 - paid), (Data.Meta.GoldAmount.Value, Bank.AccumulatedReward));
    }

    /// <summary>
    /// Tests three attempts: the first payment fails, the second stays pending for 10 seconds, and meanwhile a third one is
    /// refused.
    /// </summary>
    [Fact]
    public async Task APendingPaymentIsShownToThePlayer()
    {
        Bank.ForceSetRewardValue(900);
        await _screens.OpenScreen();
        CloseExplanation();
        foreach (var conduct in (Conduct[])[Conduct.Unavailable, Conduct.Deferred, Conduct.AtOnce])
        {
            LocalPublisher.Current.Shop.Conduct = conduct;
            _game.Click(BreakButton);
            _game.Run(1);
            var texts = Find<PurchaseErrorView>().Object.FindAll<Label>().Select(static label => label.Text);
            Assert.Contains(Say(conduct == Conduct.Unavailable ? "Purchase.NoConnection" : "Purchase.Deferred"), texts);
            _game.Press(Key.Escape);
            _game.Run(1);
        }
        _game.Run(12);
        Assert.Equal(0, Bank.AccumulatedReward);
        // Once the pending payment is complete, another purchase is possible.
        Bank.ForceSetRewardValue(900);
        var next = Bank.Purchase();
        Assert.True(_game.RunUntil(() => next.IsCompleted));
        Assert.True((await next).Result.Reward.Success);
    }

    [Fact]
    public async Task ThePlayerCanLeaveWhileTheStoreIsWorking()
    {
        Bank.ForceSetRewardValue(900);
        LocalPublisher.Current.Shop.Conduct = Conduct.Slow;
        await _screens.OpenScreen();
        CloseExplanation();
        _game.Click(BreakButton);
        // After 8 seconds, the player can close the window that waits for the store.
        _game.Run(9);
        Assert.False(Find<PiggyBankScreen>().Interactable);
        _game.Press(Key.Escape);
        _game.Run(0.5f);
        _game.Click(Find<PiggyBankScreen>().Object.Find<CloseButton>()!);
        _game.Run(0.5f);
        Assert.Empty(_game.App.World.FindAll<PiggyBankScreen>());
    }

    [Theory]
    [InlineData(Conduct.AtOnce, true)]
    [InlineData(Conduct.Unavailable, false)]
    public async Task TheExplanationNamesThePriceIfTheStoreProvidesIt(Conduct conduct, bool hasPrice)
    {
        LocalPublisher.Current.Shop.Conduct = conduct;
        _game.Run(1);
        await _screens.OpenScreen();
        var expected = hasPrice ? Say("PiggyBank.Tutorial.BreakFor", ServiceLocator.PurchaseService.GetLocalisedPrice("piggy_bank")) : Say("PiggyBank.Tutorial.Break");
        Assert.Contains(Find<PiggyBankTutorialScreen>().Object.FindAll<Label>(), label => label.Text == expected);
    }

    [Fact]
    public void ALatePaymentGivesAtLeastTheSmallestAmount()
    {
        Bank.ForceSetRewardValue(40);
        var gold = Data.Meta.GoldAmount.Value;
        Bank.OnPurchased();
        Assert.Equal((gold + 600, 0), (Data.Meta.GoldAmount.Value, Bank.AccumulatedReward));
    }

    [Fact]
    public async Task CoinsFromThePiggyBankCountWhenTheyLand()
    {
        Data.Meta.GoldAmount.Value = 50;
        var home = await ServiceLocator.UI.Show<HomeScreen>(ScreenNames.HomeScreen);
        var widget = await new PiggyBankWidgetViewModel(_screens, ServiceLocator.UI, Bank).CreateWidget(home.GetWidgetParent("PiggyBankWidget")!.Object);
        Bank.ForceSetRewardValue(600);
        _game.Run(1);
        Bank.OnPurchased();
        // The coins are still flying.
        _game.Run(0.8f);
        Assert.Equal((650, "50"), (Data.Meta.GoldAmount.Value, Counted()));
        _game.Run(2);
        Assert.Equal("650", Counted());
        // In another language, the button still shows the amount, not the text that it had before.
        GlobalService.Localization.NotifyLocaleChanged();
        Assert.Equal("0", widget.Object.Find<Label>()!.Text);

        string Counted() => home.Object.Find<CoinsCounterComponent>()!.Object.Find<Label>()!.Text;
    }

    [Theory]
    [InlineData(0, 0)]
    // The bank is filled to 40 %, and the pig's body extends from 19 % to 81 % of the picture's height. Only a full bank fills the
    // picture above that.
    [InlineData(480, 0.19f + 0.4f * 0.62f)]
    [InlineData(1200, 1)]
    public async Task ThePigOnTheHomeScreenFillsUpwards(int amount, float expected)
    {
        Bank.ForceSetRewardValue(amount);
        var parent = _game.Show(new Area());
        var widget = await new PiggyBankWidgetViewModel(_screens, ServiceLocator.UI, Bank).CreateWidget(parent.Object);
        Assert.Equal(expected, ((PiggyBankWidget)widget).Object.FindAll<Icon>().Single(static icon => icon.FillFrom == FillFrom.Bottom).FillAmount, 0.001f);
    }

    [Fact]
    public async Task ThePiggyBankIsPicturedInAllStates()
    {
        _game.Resize(1080, 1920);
        using var pictures = new PictureRows();
        foreach (var isDark in new[] { true, false })
        {
            Theme.Set(isDark);
            pictures.BeginRow();
            foreach (var amount in (int[])[0, 700, 1200])
                await TakePicture(pictures, amount);
        }
        pictures.Save("piggy-bank");
    }

    async Task TakePicture(PictureRows pictures, int amount)
    {
        Bank.ForceSetRewardValue(amount);
        await _screens.OpenScreen();
        _game.Run(1.2f);
        if (_game.App.World.FindAll<PiggyBankTutorialScreen>().Any())
        {
            using var explanation = _game.Shot();
            pictures.Add(explanation);
            CloseExplanation();
        }
        using var shot = _game.Shot();
        pictures.Add(shot);
        Assert.Equal(amount >= 600, BreakButton.Interactable);
        _game.Click(Find<PiggyBankScreen>().Object.Find<CloseButton>()!);
        _game.Run(1);
    }

    void CloseExplanation()
    {
        _game.Run(1);
        _game.Click(Find<PiggyBankTutorialScreen>().Object.Find<PillButton>()!);
        _game.Run(1);
    }

    T Find<T>() where T : class => _game.App.World.FindAll<T>().Single();

    static void Configure(bool isShare, float value) => Data.Configs.PiggyBank.InitWithRemote(
        $$"""{"Enabled": true, "UseMultiplier": {{(isShare ? "true" : "false")}}, "RewardValue": {{value.ToString(System.Globalization.CultureInfo.InvariantCulture)}}, "Interval": {"Min": 600, "Max": 1200}, "ProductID": "piggy_bank"}""");
}
