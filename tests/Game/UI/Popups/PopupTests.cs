using DataStorage;
using Driver;
using Engine;
using Engine.Interface;
using Engine.Windowing;
using GameTests.LavaQuestEvent;
using Kesh.Services.Ui;
using Look;
using Services;
using SkiaSharp;
using UI;
using UI.Components;
using UI.Popups;
using UI.Screens;

namespace GameTests.UI.Popups;

public sealed class PopupTests : IDisposable
{
    readonly GameDriver _game = new GameDriver().WithScreens();

    public void Dispose() => _game.Dispose();

    [Fact]
    public async Task AnOpenPopupBlocksOtherInputAndAClosedOneDoesNot()
    {
        var clicks = 0;
        var below = new Button();
        below.Clicked += () => clicks++;
        ServiceLocator.UI.Canvas.Add(below);

        var popup = await ServiceLocator.UI.Show<RestartPopup>(ScreenNames.ConfirmRestartPopup);
        _game.Click(below);
        _game.Run(1);
        _game.Click(new System.Numerics.Vector2(5, 5));
        Assert.Equal(0, clicks);

        _game.Run(0.5f);
        popup.Close();
        _game.Click(below);
        Assert.Equal((1, false), (clicks, popup.IsGone()));
        _game.Run(0.3f);
        Assert.True(popup.IsGone());
    }

    [Fact]
    public async Task APopupIgnoresClicksWhileItOpens()
    {
        var popup = await ServiceLocator.UI.Show<RestartPopup>(ScreenNames.ConfirmRestartPopup);
        var answer = popup.GetConfirmation();
        var button = popup.Object.FindAll<PillButton>().First();
        _game.Run(0.1f);
        _game.Click(button);
        Assert.False(answer.IsCompleted);
        _game.Run(0.5f);
        _game.Click(button);
        Assert.True(answer.IsCompleted);
    }

    [Fact]
    public async Task APopupIgnoresClicksWhileItReappears()
    {
        var popup = await ServiceLocator.UI.Show<RestartPopup>(ScreenNames.ConfirmRestartPopup);
        var answer = popup.GetConfirmation();
        ServiceLocator.UI.Show(ScreenNames.NoLevelPopup);
        _game.Run(1);
        // The hand slips during a double click, to a button of the popup behind.
        _game.Click(Say("NoLevel.Again"));
        _game.Run(0.05f);
        _game.Click(Say("Confirm.Restart"));
        _game.Run(0.1f);
        Assert.False(answer.IsCompleted);
        _game.Click(Say("Confirm.Restart"));
        Assert.True(answer.IsCompleted);
    }

    [Fact]
    public async Task TheHeaderOfAClosedPopupIgnoresClicks()
    {
        var popup = await ServiceLocator.UI.Show<BaseScreen>(ScreenNames.BuyHeartPopup);
        _game.Run(1);
        var (header, counter) = (popup.Object.Find<HeaderPanelComponent>()!, popup.Object.Find<CoinsCounterComponent>()!);
        popup.Close();
        // The header was hidden while another popup covered this one, and reappears only now.
        header.Active = false;
        header.Active = true;
        var clicks = 0;
        counter.Button.Clicked += () => clicks++;
        _game.Click(counter.Button);
        Assert.Equal(0, clicks);
    }

    [Fact]
    public async Task OnlyTheLastOfTwoPopupsIsVisible()
    {
        var lower = await ServiceLocator.UI.Show<RestartPopup>(ScreenNames.ConfirmRestartPopup);
        _game.Run(1);
        var ribbon = ColorOfRibbon();
        ServiceLocator.UI.Show(ScreenNames.NoLevelPopup);
        _game.Run(1);
        // Only the dark background is left in its place.
        Assert.NotEqual(ribbon, ColorOfRibbon());
        Assert.InRange(ColorOfRibbon().Red, 0, 20);
        ServiceLocator.UI.Hide(ScreenNames.NoLevelPopup);
        _game.Run(1);
        Assert.Equal(ribbon, ColorOfRibbon());

        SKColor ColorOfRibbon()
        {
            using var picture = _game.Shot();
            var ribbon = lower.Object.Find<TitleRibbon>()!.Rect.Middle;
            const int AboveTheText = 20;
            return picture.At((int)ribbon.X, picture.Height - (int)ribbon.Y - AboveTheText);
        }
    }

    [Fact]
    public void AnUnchangedPopupIsDrawnOnce()
    {
        ServiceLocator.UI.Show(ScreenNames.ConfirmRestartPopup);
        _game.Run(1);
        using var canvas = new SKCanvas(new SKBitmap(540, 960));
        Assert.True(_game.App.Draw(canvas));
        _game.Run(1);
        Assert.False(_game.App.Draw(canvas));
    }

    [Fact]
    public async Task AllCallersOfAConfirmationGetTheSameAnswer()
    {
        var popup = await ServiceLocator.UI.Show<RestartPopup>(ScreenNames.ConfirmRestartPopup);
        _game.Run(1);
        var (first, second) = (popup.GetConfirmation(), popup.GetConfirmation());
        _game.Click(Say("Confirm.Restart"));
        Assert.True(await first && await second);

        var third = popup.GetConfirmation();
        Assert.False(third.IsCompleted);
        _game.Press(Key.Escape);
        Assert.False(await third);

        var fourth = popup.GetConfirmation();
        ServiceLocator.UI.Hide(popup);
        Assert.False(await fourth);
    }

    [Theory]
    [InlineData(2, "Confirm.Restart", "Lose.Heart.Header")]
    // After the last heart, the level doesn't start again.
    [InlineData(1, "Confirm.GiveUp", "Lose.Heart.Header", "Hearts.Next")]
    [InlineData(0, "Confirm.GiveUp", "Lose.Nothing.Header", "Hearts.Next")]
    public async Task ARestartNeedsAnotherHeart(int hearts, params string[] expected)
    {
        Data.Meta.HeartsAmount.Value = hearts;
        var popup = await ServiceLocator.UI.Show<RestartPopup>(ScreenNames.ConfirmRestartPopup);
        _game.Run(1);
        string[] texts = [.. popup.Object.FindAll<Label>().Select(static label => label.Text)];
        string[] keys = ["Confirm.Restart", "Confirm.GiveUp", "Lose.Heart.Header", "Lose.Nothing.Header", "Hearts.Next"];
        Assert.Equal(expected, keys.Where(key => texts.Contains(Say(key))));
    }

    [Theory]
    // The time until the next heart is shown in the popup, so players may wait there for it.
    [InlineData(0, true)]
    [InlineData(1, false)]
    public async Task AHeartThatComesBackDuringAQuestionIsNotLostUnasked(int hearts, bool isAskedAgain)
    {
        Data.Meta.HeartsAmount.Value = hearts;
        var answer = ServiceLocator.UI.ConfirmAsync(ScreenNames.ConfirmExitPopup);
        _game.Run(1);
        ServiceLocator.Hearts.AddHearts(1);
        _game.Click(Say("Confirm.Leave"));
        _game.Run(2);
        Assert.Equal(isAskedAgain, !answer.IsCompleted);
        if (isAskedAgain)
        {
            Assert.Equal(Say("Lose.Heart.Header"), _game.App.World.Find<LoseProgressContent>()!.Object.Find<Label>()!.Text);
            _game.Click(Say("Confirm.Leave"));
        }
        Assert.True(await answer);
    }

    [Theory]
    // There is a picture of the heart, and on a quest also one of the quest, unless the level was already lost when that began.
    [InlineData(false, false, "Lose.Heart.Header", 1)]
    [InlineData(true, false, "Lose.More.Header", 2)]
    [InlineData(true, true, "Lose.Heart.Header", 1)]
    public void TheConfirmationShowsWhatIsAtStake(bool isOnLavaQuest, bool wasLostBefore, string header, int pictures)
    {
        if (isOnLavaQuest)
            LavaQuest.Begin();
        Data.Meta.WasLostBeforeQuest.Value = wasLostBefore;
        ServiceLocator.UI.Show(ScreenNames.ConfirmExitPopup);
        _game.Run(1);
        var content = _game.App.World.Find<LoseProgressContent>()!.Object;
        Assert.Equal(Say(header), content.Find<Label>()!.Text);
        Assert.Equal(pictures, content.FindAll<Image>().Count);
    }
}
