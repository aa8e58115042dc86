using DataStorage;
using Gameplay;
using Gameplay.Configs;
using Gameplay.Level;
using PelkoKitWrapper.StandIn;
using Services;
using UI;

namespace GameTests.Gameplay.Sequence;

public sealed class LevelStartTests : IDisposable
{
    readonly PlayedGame _game = new();

    static Meta Meta => Data.Meta;

    public void Dispose() => _game.Dispose();

    [Fact]
    public void ANewPlayerGetsTheInitialGoldAndHeartsOnce()
    {
        _game.Play();
        var firstStart = Meta.FirstStartDate.Value;
        var boosters = Data.Configs.Boosters.Items.Length;
        Assert.Equal((300, 5, boosters), (Meta.GoldAmount.Value, Meta.HeartsAmount.Value, Data.Boosters.Data.Count));

        // The player has closed the game on the win screen.
        Meta.GoldAmount.Value = 100;
        Meta.GoldNotCollected.Value = 40;
        Meta.HeartsAmount.Value = 2;
        _game.Driver.Run(1);
        _game.Driver.App.World.Find<VornLevelController>()!.StartGame();
        Assert.Equal((140, 0, 2, firstStart), (Meta.GoldAmount.Value, Meta.GoldNotCollected.Value, Meta.HeartsAmount.Value, Meta.FirstStartDate.Value));
        Assert.Equal(boosters, Data.Boosters.Data.Count);
    }

    [Theory]
    [InlineData(4, "", "", true, "", "")]
    [InlineData(5, "", "", true, "User", "jay")]
    [InlineData(5, "Ann", "", true, "User", "jay")]
    [InlineData(5, "Ann", "owl", true, "Ann", "owl")]
    [InlineData(5, "", "", false, "User", "")]
    [InlineData(5, "Ann", "", false, "Ann", "")]
    public void AnUnlockedProfileGetsANameAndABird(int level, string name, string bird, bool areThereBirds, string expectedName, string expectedBird)
    {
        Data.Configs.Profile.InitWithRemote($$"""
            {
                "Enabled": true, "UnlockLevel": 5,
                "AvatarIconOptionDatas": [{"ID": "wren", "Available": false}, {"ID": "jay", "Available": {{(areThereBirds ? "true" : "false")}}}]
            }
            """);
        Meta.CurrentLevel.Value = level;
        Meta.Profile.Name.Value = name;
        Meta.Profile.SelectedIconID.Value = bird;
        _game.Begin();
        // A generated name ends with a random number.
        Assert.Equal((expectedName, expectedBird), (Meta.Profile.Name.Value.TrimEnd([.. "0123456789"]), Meta.Profile.SelectedIconID.Value));
        Assert.Empty(_game.Errors);
    }

    [Theory]
    [InlineData("Default", "Steps", ScreenNames.GameScreen)]
    [InlineData("Default", "Time", ScreenNames.TimeLevelInitialScreen)]
    [InlineData("Hard", "Time", ScreenNames.HardLevelInitialScreen)]
    [InlineData("SuperHard", "Steps", ScreenNames.VeryHardLevelInitialScreen)]
    public void SpecialLevelsAreAnnounced(string difficulty, string condition, string expected)
    {
        _game.SetLevels($"\"Value\": 10, \"Difficulty\": \"{difficulty}\", \"LoseCondition\": \"{condition}\"", "aAbB");
        _game.Begin();
        Assert.Equal(expected, _game.RunUntilShown(
            ScreenNames.GameScreen, ScreenNames.TimeLevelInitialScreen, ScreenNames.HardLevelInitialScreen, ScreenNames.VeryHardLevelInitialScreen));
        _game.GoToBoard();
    }

    [Fact]
    public void AResumedTimerStartsOnlyWhenThePlayerCanPlay()
    {
        _game.SetLevels("\"Value\": 60, \"LoseCondition\": \"Time\"", "aAbB");
        Meta.SavedLevel.Value = PlayedGame.JsonOf("aAbB");
        (Meta.LoseCondition.Value, Meta.RemainingLevelValue.Value) = ((int)LoseConditionType.Time, 3);
        Meta.TimerActive.Value = true;
        _game.Play();
        Assert.Equal(3, Meta.RemainingLevelValue.Value);
        _game.Driver.Run(1.5f);
        // The remaining 1.5 seconds are stored as a whole number, rounded up.
        Assert.Equal(2, Meta.RemainingLevelValue.Value);
    }

    [Theory]
    [InlineData(true, 0, 3)]
    [InlineData(true, 2, 2)]
    [InlineData(false, 2, null)]
    public void ALevelThatCountsStarsIsLostByItsMoves(bool hasRoadMap, int savedStars, int? stars)
    {
        Data.Configs.RoadMap.InitWithRemote($$"""{"Enable": {{(hasRoadMap ? "true" : "false")}}, "RoadMapStageData": [{"CountLevels": 10}]}""");
        _game.SetLevels("\"Value\": 10, \"LoseCondition\": \"Stars\"", "aA");
        if (savedStars > 0)
            (Meta.SavedLevel.Value, Meta.RemainingLevelValue.Value) = (PlayedGame.JsonOf("aA"), 5);
        Meta.RemainingLevelScore.Value = savedStars;
        _game.Play();
        Assert.IsType<LoseConditionSteps>(ServiceLocator.LoseConditionsController.GetCondition(LoseConditionType.Steps));
        Assert.Equal(LoseConditionType.Steps, LevelService.GetCurrentLevelData().LoseCondition);
        // Only the road map has a use for stars.
        Assert.Equal(stars, ServiceLocator.Score?.CurrentValue);
    }

    [Theory]
    [InlineData(false, false, false)]
    [InlineData(true, false, true)]
    [InlineData(true, true, false)]
    public void AdvertisementsAppearBetweenLevelsUnlessRemoved(bool areOn, bool isPremium, bool isShown)
    {
        Meta.Ads.RewardedState.IntersEnableLevel.Value = areOn ? 0 : 100;
        Meta.Ads.FirstAdsWarningWasShownAtLevel.Value = 1;
        LocalPublisher.Current.Advertisements.Conduct = Conduct.AtOnce;
        if (isPremium)
            ServiceLocator.PelkoKit.EnablePremium();
        _game.Play();
        Data.Gameplay.Core.ExitGame(restart: true);
        _game.GoToBoard();
        Assert.Equal(isShown, Meta.Ads.RewardedState.InterstitialWasShown.Value);
        Assert.Equal(isShown, Meta.Ads.LastInterstitial > _game.Driver.Clock.Now.AddMinutes(-1));
    }

    [Fact]
    public void TheFirstTutorialIsShownUntilTwoArrowsHaveLeft()
    {
        // No levels are drawn, so this is the game's own first level.
        Data.Debug.DisableTutorial.Value = false;
        _game.Play();
        Data.Gameplay.Core.ExitGame(restart: true);
        _game.GoToBoard();
        Assert.Equal(GameMode.Tutorial, Data.Gameplay.Core.GameMode);
        foreach (var arrow in "AB")
        {
            _game.Driver.Run(1);
            PlayedGame.Tap($"{arrow}");
        }
        _game.Driver.Run(1);
        Data.Gameplay.Core.ExitGame(restart: true);
        _game.GoToBoard();
        Assert.Equal(GameMode.Game, Data.Gameplay.Core.GameMode);
    }

    [Theory]
    [InlineData(3, "aAbB", 1, true)]
    [InlineData(4, "aAbB", 1, false)]
    [InlineData(3, "aA", 1, false)]
    [InlineData(3, "aAbB", 2, false)]
    public void ThePlayerIsRemindedToZoomOnLargeBoards(int lastZoomAt, string level, int timesShown, bool isShown)
    {
        // Boards with more than one arrow count as large here. The reminder comes after more than three levels without a zoom.
        Data.Configs.Tutorial.InitWithRemote("""
            {"RepeatData": [{"Id": "pinch_tutorial", "Level": 2, "CanRepeat": true, "StepRepeat": 3, "ArrowCountRepeat": 1, "MaxShowAmount": 2}]}
            """);
        Data.Debug.DisableTutorial.Value = false;
        TutorialsDataManager.MarkAsCompleted("pinch_tutorial");
        Meta.CurrentLevel.Value = 7;
        Meta.UseZoomLastLevel.Value = lastZoomAt;
        Meta.Tutors.CountShowPinch.Value = timesShown;
        _game.SetLevels(extraMoves: 10, level);
        _game.Play();
        Assert.Equal(isShown ? GameMode.Tutorial : GameMode.Game, Data.Gameplay.Core.GameMode);
        Assert.Equal(isShown ? timesShown + 1 : timesShown, Meta.Tutors.CountShowPinch.Value);
    }

    [Fact]
    public void BoostersUnlockedTogetherAreIntroducedInTurn()
    {
        Data.Configs.Boosters.InitWithRemote("""
            {"Boosters": [
                {"Type": "Hint", "IsActive": true, "StartAmount": 2, "VisibleLevel": 1, "UnlockLevel": 3},
                {"Type": "Hammer", "IsActive": true, "StartAmount": 4, "VisibleLevel": 3, "UnlockLevel": 3},
                {"Type": "Magnet", "StartAmount": 1, "VisibleLevel": 4, "UnlockLevel": 5}
            ]}
            """);
        Meta.CurrentLevel.Value = 3;
        // These come from a purchase.
        Data.Boosters.Data.Add(new(BoosterType.Hint, 3, Visible: false, Unlocked: false, UnlockLevel: 3));
        _game.Begin();
        for (var popups = 0; popups < 2; popups++)
        {
            Assert.Equal(ScreenNames.UnlockBoosterPopup, _game.RunUntilShown(ScreenNames.UnlockBoosterPopup, ScreenNames.GameScreen));
            ServiceLocator.UI.Hide(ScreenNames.UnlockBoosterPopup);
        }
        Assert.Equal(ScreenNames.GameScreen, _game.RunUntilShown(ScreenNames.UnlockBoosterPopup, ScreenNames.GameScreen));
        Data.Gameplay.Core.ExitGame(restart: true);
        Assert.Equal(ScreenNames.GameScreen, _game.RunUntilShown(ScreenNames.UnlockBoosterPopup, ScreenNames.GameScreen));
        Assert.Equal(
            [
                new(BoosterType.Hint, 5, Visible: true, Unlocked: true, UnlockLevel: 3),
                new(BoosterType.Hammer, 4, Visible: true, Unlocked: true, UnlockLevel: 3),
                new(BoosterType.Magnet, 0, Visible: false, Unlocked: false, UnlockLevel: 5),
            ],
            Data.Boosters.Data);
    }
}
