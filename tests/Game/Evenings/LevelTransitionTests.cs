using System.Numerics;
using DataStorage;
using Driver;
using Engine;
using Engine.Interface;
using Engine.Windowing;
using Gameplay.LevelFeature;
using Gameplay.Sequence.EndElement;
using GameTests.LavaQuestEvent;
using Look;
using Services;
using UI;
using UI.Components;

namespace GameTests.Evenings;

/// <summary>Checks what happens between the last arrow of a level and the next board.</summary>
public sealed class LevelTransitionTests : IDisposable
{
    const string Level = "aA.bB";

    readonly PlayedGame _game = new();

    public void Dispose() => _game.Dispose();

    [Fact]
    public void AQuickPlayerSoonReachesTheNextBoard()
    {
        // The combo, the win streak and the piggy bank are unlocked by this level.
        Data.Meta.CurrentLevel.Value = 41;
        _game.SetLevels(extraMoves: 9, Level, Level);
        _game.Play();
        var withWidgets = WinQuickly();
        Data.Configs.ComboConfig.InitWithRemote("""{"Enabled": false}""");
        Data.Configs.WinStreakConfig.InitWithRemote("""{"Enabled": false}""");
        Data.Configs.PiggyBank.InitWithRemote("""{"Enabled": false}""");
        _game.GoToBoard();
        var withoutWidgets = WinQuickly();
        Assert.True(withWidgets < 2.45f && withWidgets - withoutWidgets < 0.3f, $"{withWidgets} s; {withoutWidgets} s");
    }

    /// <summary>
    /// The player has no heart left, and is invited to the lava quest. Both popups must wait until the gate is open.
    /// </summary>
    [Fact]
    public void AFinishedStageIsCelebratedOnTheHomeScreen()
    {
        var roadMap = Data.Meta.RoadMapData;
        // The first stage has the levels 1 to 10.
        roadMap.LoadWonLevels(upTo: 10);
        roadMap.LastUnlockLevel.Value = 1;
        Data.Meta.CurrentLevel.Value = 10;
        _game.SetLevels(extraMoves: 9, Level, Level);
        _game.Play();
        (Data.Meta.HeartsAmount.Value, Data.Meta.LastHeartsAddTime.Value) = (0, App.UtcNow);
        PlayedGame.Tap("BA");
        _game.RunUntilShown(WinScreenElement.ScreenName);
        _game.Press(Say("Win.Continue"));
        Assert.Equal(ScreenNames.HomeScreen, _game.RunUntilShown(ScreenNames.HomeScreen, ScreenNames.GameScreen));
        Assert.True(_game.Driver.RunUntil(static () => App.Current.World.FindAll<Flight>().Any(static flight => flight.Picture == Pictures.Icon("star"))));
        LavaQuest.Invite();
        Assert.Equal(ScreenNames.HomeScreen, ServiceLocator.UI.TopPanelName);
        Assert.Equal(ScreenNames.BuyHeartPopup, _game.RunUntilShown(ScreenNames.LavaEventSuggestStartScreen, ScreenNames.BuyHeartPopup));
        Assert.False(ServiceLocator.RoadMapService.IsOpeningGate);
        Assert.Equal((11, 0), (roadMap.LastUnlockLevel.Value, roadMap.StarsCount));
    }

    [Fact]
    public void EscapeLeavesFullScreenOnlyAtHome()
    {
        var left = 0;
        _game.Driver.App.Pointer.FullScreenLeft += () => left++;
        Data.Meta.CurrentLevel.Value = 12;
        _game.SetLevels(extraMoves: 9, Level, Level);
        _game.Begin();
        _game.RunUntilShown(ScreenNames.HomeScreen);
        _game.Driver.Run(1);
        _game.Driver.Press(Key.Escape);
        Assert.Equal(1, left);
        // The second press of a double one is still meant for the popup.
        ServiceLocator.UI.Show(ScreenNames.SettingsScreen);
        _game.Driver.Run(1);
        _game.Driver.Press(Key.Escape);
        _game.Driver.Run(0.2f);
        _game.Driver.Press(Key.Escape);
        Assert.Equal((ScreenNames.HomeScreen, 1), (ServiceLocator.UI.TopPanelName, left));
        _game.GoToBoard();
        PlayedGame.Tap("BA");
        // An impatient player presses the key again and again until the next board is there.
        for (var press = 0; press < 100 && (Data.Meta.CurrentLevel.Value == 12 || !ServiceLocator.UI.IsShown(ScreenNames.GameScreen)); press++)
        {
            _game.Driver.Press(Key.Escape);
            _game.Driver.Run(0.15f);
        }
        Assert.Equal((13, ScreenNames.GameScreen, 1), (Data.Meta.CurrentLevel.Value, ServiceLocator.UI.TopPanelName, left));
        // Beginners have no home yet.
        Data.Meta.CurrentLevel.Value = 1;
        Assert.True(App.Current.Pointer.CanLeaveFullScreen());
    }

    [Theory]
    [InlineData(false, false)]
    [InlineData(true, false)]
    [InlineData(true, true)]
    public void AWinnerWithoutAHeartReachesTheNextBoard(bool isReplay, bool isInQuest)
    {
        Data.Meta.CurrentLevel.Value = 12;
        _game.SetLevels(extraMoves: 9, Level, Level);
        if (isInQuest)
            LavaQuest.Begin();
        _game.Begin();
        _game.RunUntilShown(ScreenNames.HomeScreen);
        if (isReplay)
            _game.Replay(4);
        else
            _game.GoToBoard();
        (Data.Meta.HeartsAmount.Value, Data.Meta.LastHeartsAddTime.Value) = (0, App.UtcNow);
        PlayedGame.Tap("BA");
        _game.RunUntilShown(WinScreenElement.ScreenName);
        _game.Press(Say("Win.Continue"));
        if (isInQuest)
        {
            _game.RunUntilShown(ScreenNames.LavaEventProgressScreen);
            _game.Press<PlayLevelButtonComponent>();
        }
        Assert.Equal(ScreenNames.GameScreen, _game.RunUntilShown(ScreenNames.HomeScreen, ScreenNames.GameScreen));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void ABladeDisappearsAfterTheWinAndIsBackOnTheNextBoard(bool isImpatient)
    {
        _game.SetLevels(extraMoves: 9, "aA\n*.", "aA\n*.");
        _game.Play();
        PlayedGame.Tap("A");
        for (var seconds = 0f; seconds < 10 && !ServiceLocator.UI.IsShown(WinScreenElement.ScreenName); seconds += 0.1f)
        {
            _game.Driver.Run(0.1f);
            // A press ends the effect that makes the board disappear.
            if (isImpatient)
                _game.Driver.Click(new Vector2(270, 480));
        }
        _game.Driver.Run(0.1f);
        Assert.Equal(0, BladeScale());
        _game.GoToBoard();
        _game.Driver.Run(1);
        Assert.Equal(1, BladeScale());

        static float BladeScale() => App.Current.World.FindAll<BladeFeatureView>().Single().Transform.LocalScale.X;
    }

    /// <summary>The player keeps clicking, each time in another place, when the lose screen or the gift appears under the pointer.</summary>
    /// <param name="pause">The seconds between two clicks.</param>
    /// <param name="clicks">The number of clicks until the player notices the screen, which takes half a second to appear.</param>
    [Theory]
    [InlineData(0.25f, 12, false)]
    [InlineData(0.42f, 3, false)]
    [InlineData(0.25f, 8, true)]
    [InlineData(0.42f, 3, true)]
    public void ClicksMeantForArrowsBuyAndTakeNothingAfterALoss(float pause, int clicks, bool hasGift)
    {
        Data.Meta.UseFirstInfiniteBooster.Value = !hasGift;
        Data.Configs.LevelReviveConfig.InitWithRemote("""{"CountRevives": 1, "RevivePrices": [200]}""");
        // Two arrows that block each other, with one move instead of two.
        _game.SetLevels(extraMoves: -1, "aABb");
        _game.Play();
        PlayedGame.Tap("A");
        var offset = 30;
        for (var click = 0; click < clicks; click++)
            Click(pause);
        Assert.NotEqual(ScreenNames.GameScreen, ServiceLocator.UI.TopPanelName);
        // A player who pauses between the clicks can continue the level.
        Click(0.5f);
        Click(0.5f);
        Assert.Equal(ScreenNames.GameScreen, ServiceLocator.UI.TopPanelName);

        void Click(float pause)
        {
            var offer = App.Current.World.FindAll<PillButton>().Find(static button => button.IsCostly);
            _game.Driver.Click((offer?.Rect.Middle ?? new(270, 500)) + new Vector2(offset = -offset, 0));
            _game.Driver.Run(pause - GameDriver.ClickSeconds);
        }
    }

    /// <summary>The first press comes before the player can have read the lose screen or the gift.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void AfterALossASecondPressCountsEvenIfTheFirstWasTooEarly(bool hasGift)
    {
        Data.Meta.UseFirstInfiniteBooster.Value = !hasGift;
        Data.Configs.LevelReviveConfig.InitWithRemote("""{"CountRevives": 1, "RevivePrices": [200]}""");
        _game.SetLevels(extraMoves: -1, "aABb");
        _game.Play();
        PlayedGame.Tap("A");
        PillButton? offer = null;
        Assert.True(_game.Driver.RunUntil(() => (offer = App.Current.World.FindAll<PillButton>().Find(static button => button.IsCostly)) != null));
        _game.Driver.Run(0.4f);
        _game.Driver.Click(offer!);
        Assert.NotEqual(ScreenNames.GameScreen, ServiceLocator.UI.TopPanelName);
        _game.Driver.Run(0.5f);
        _game.Driver.Click(offer!);
        Assert.Equal(ScreenNames.GameScreen, ServiceLocator.UI.TopPanelName);
    }

    /// <summary>
    /// Wins the level while constantly pressing where the button to continue will be. Returns the seconds until the next board.
    /// </summary>
    float WinQuickly()
    {
        PlayedGame.Tap("BA");
        var seconds = 0f;
        for (var isWon = false; !isWon || Data.Gameplay.Core.GameMode != GameMode.Game || Data.Gameplay.Core.BlockArrowInput; seconds += GameDriver.ClickSeconds)
        {
            Assert.True(seconds < 10);
            isWon |= Data.Gameplay.Core.GameMode == GameMode.Win;
            _game.Driver.Click(new Vector2(270, 100));
        }
        return seconds;
    }
}
