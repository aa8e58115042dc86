using System.Numerics;
using DataStorage;
using Driver;
using Engine;
using Engine.Windowing;
using Gameplay.Configs;
using Gameplay.Level.Revedo;
using Gameplay.Level.Revedo.UI;
using Gameplay.Tutorials;
using Infrastructure.JsonLevel;
using Services;
using UI;
using UI.Components.Boosters;

namespace GameTests.Gameplay.Tutorials;

/// <summary>Plays the tutorials as a player does, and saves pictures to out/tutorials.</summary>
public sealed class GuidanceTests : IDisposable
{
    readonly PlayedGame _played = new();

    public GuidanceTests() => Data.Debug.DisableTutorial.Value = false;

    static ITutorial? Tutorial => Data.Gameplay.Core.Tutorial;

    GameDriver Game => _played.Driver;

    Vector2 FingerTip
    {
        get
        {
            var tip = Find<FingerTutorialElement>()!.Object.Children[0].Transform.Position;
            return new(tip.X, tip.Y);
        }
    }

    public void Dispose() => _played.Dispose();

    [Theory]
    [InlineData(540, 960)]
    [InlineData(420, 1000)]
    [InlineData(800, 800)]
    [InlineData(1600, 900)]
    public void TheTutorialFingerPointsAtTheFirstArrowInEveryWindow(int width, int height)
    {
        Game.Resize(width, height);
        _played.Play();
        Game.Run(1);
        Save("tap 1 finger");
        Game.Resize(height, width);
        Game.Run(1);

        var riruvu = PlayedGame.Board.Revedo;
        Game.Click(FingerTip);
        Assert.Equal([true, false, false, false, false], riruvu.Select(arrow => arrow.Collected));
        Game.Run(1);
        Save("tap 2 rule");
        Assert.Null(Find<FingerTutorialElement>());
        Assert.NotNull(Find<ViewTutorialElement>());

        // During this tutorial the stars are hidden, so a tap on a blocked arrow costs none.
        riruvu[4].OnClick();
        Game.Run(1);
        Assert.NotNull(Tutorial);
        Assert.Equal(3, ServiceLocator.Score!.CurrentValue);
        riruvu[1].OnClick();
        Game.Run(1);
        Assert.Null(Tutorial);
        Assert.Equal(GameMode.Game, Data.Gameplay.Core.GameMode);
    }

    [Fact]
    public void AResumedTutorialPointsAtARemainingArrow()
    {
        _played.Play();
        Game.Run(1);
        Game.Click(FingerTip);
        _played.Play();
        Game.Run(1);
        Game.Click(FingerTip);
        Assert.Equal([true, true, false, false, false], PlayedGame.Board.Revedo.Select(arrow => arrow.Collected));
    }

    [Fact]
    public void TheCountersAreExplainedInTheSecondLevel()
    {
        Game.AtLevel(LevelOf("counters_tutorial"));
        _played.Play();
        foreach (var (width, height) in new[] { (540, 960), (420, 1000), (800, 800), (1600, 900) })
        {
            Game.Resize(width, height);
            Game.Run(1);
            Save("counters");
        }
        Assert.Equal(GameMode.Game, Data.Gameplay.Core.GameMode);
        Assert.NotNull(Find<ViewTutorialElement>());
        Assert.NotNull(Find<LevelStepsCounter>());

        PlayedGame.Board.Revedo.First(static arrow => !ArrowPathBuilder.Build(arrow).Locked).OnClick();
        Game.Run(1);
        Assert.Null(Tutorial);
        Assert.True(TutorialsDataManager.IsCompleted("counters_tutorial"));
    }

    [Fact]
    public void TheZoomTutorialTeachesZoomingAndPanning()
    {
        PlayLarge(LevelOf("pinch_tutorial"));
        Save("pinch 1 wheel");
        // Resizing the window also changes the zoom. That must not complete the tutorial.
        Game.Resize(900, 700);
        Game.Run(1);
        Assert.NotNull(Find<ViewTutorialElement>());
        Game.Wheel(new(450, 400), 3);
        Game.Run(2);
        Assert.Null(Find<ViewTutorialElement>());
        Game.Run(1);
        Save("pinch 2 drag");
        Assert.NotNull(Find<FingerTutorialElement>());
        Game.Drag(new Vector2(450, 400), new(300, 300));
        Game.Run(0.5f);
        Assert.Null(Tutorial);
    }

    [Fact]
    public void TheZoomTutorialEndsIfThePlayerKeepsPlaying()
    {
        PlayLarge(LevelOf("pinch_tutorial"));
        for (var move = 0; move < 3; move++)
        {
            Assert.NotNull(Find<ViewTutorialElement>());
            PlayedGame.Board.Revedo[move].OnClick();
            Game.Run(0.5f);
        }
        Game.Run(0.5f);
        Assert.Null(Tutorial);
    }

    [Theory]
    [InlineData("hint_tutorial")]
    [InlineData("magnet_tutorial")]
    [InlineData("hammer_tutorial")]
    [InlineData("guidelines_tutorial")]
    public void ANewBoosterMustBeTriedFirst(string tutorial)
    {
        PlayLarge(LevelOf(tutorial));
        Save(tutorial);
        Game.Resize(900, 700);
        Game.Run(0.1f);
        var used = new List<BoosterType>();
        Data.Gameplay.BoosterSelected += used.Add;
        Game.Click(new Vector2(450, 400));
        Assert.Equal(14, PlayedGame.Board.RiruvuLeft);
        Assert.Empty(used);

        Game.Run(0.5f);
        Game.Click(FingerTip);
        Assert.Equal(tutorial, $"{used[0]}_tutorial".ToLowerInvariant());
        Assert.Null(Tutorial);
        Assert.Null(Find<TutorialFade>());
        Game.Run(1);
        Save($"{tutorial} afterwards");
    }

    [Fact]
    public void TheBoardStaysDimmedBetweenTheIntroductionOfABoosterAndItsTutorial()
    {
        const int Tolerance = 16;
        SaveUtility.DarkTheme = false;
        Game.AtLevel(LevelOf("hint_tutorial"));
        _played.Begin();
        Game.RunUntil(() =>
        {
            ServiceLocator.UI.Hide(ScreenNames.HomeScreen);
            return ServiceLocator.UI.IsShown(ScreenNames.UnlockBoosterPopup);
        });
        Game.Run(1);
        var dimmed = Brightness();
        Game.Press(Key.Enter);
        Assert.True(Game.RunUntil(() =>
        {
            Assert.InRange(Brightness(), 0, dimmed + Tolerance);
            return Find<FingerTutorialElement>() is { IsShown: true };
        }));

        int Brightness()
        {
            using var picture = Game.Shot();
            return picture.At(0, 0).Green;
        }
    }

    [Fact]
    public void AClickThatBeganBeforeTheTutorialBlocksClicksStillCounts()
    {
        PlayLarge(LevelOf("hint_tutorial"), () =>
        {
            Game.RunUntil(static () => !Data.Gameplay.Core.BlockArrowInput);
            Game.Press(new Vector2(270, 480));
            Game.Run(0.1f);
            Game.Release();
        });
        Assert.Equal(13, PlayedGame.Board.RiruvuLeft);
        Game.Click(FingerTip);
        Assert.Null(Tutorial);
    }

    [Fact]
    public void AScreenOpenedBeforeTheTutorialBlocksClicksIsClosed()
    {
        PlayLarge(LevelOf("hammer_tutorial"), static () => ServiceLocator.UI.Show(ScreenNames.PauseScreen2));
        Assert.Equal(ScreenNames.GameScreen, ServiceLocator.UI.TopPanelName);
        Game.Click(FingerTip);
        Assert.Null(Tutorial);
    }

    [Fact]
    public void AHammerSelectedBeforeTheTutorialBlocksClicksIsDeselected()
    {
        // Another booster unlocks at this level, when the player already has the hammer.
        var levelOfOtherBooster = Data.Configs.Boosters.Items.Where(static booster => booster.Type != BoosterType.Hammer).Max(static booster => booster.UnlockLevel);
        PlayLarge(levelOfOtherBooster, () => Assert.True(Game.RunUntil(
            () =>
            {
                if (Game.App.World.FindAll<BoosterButton>().Find(static button => button.BoosterType == BoosterType.Hammer) is { } hammer)
                {
                    // Shorter than a hand's click, before whose end the tutorial would cover the button.
                    Game.Press(hammer);
                    Game.Release();
                }
                return ServiceLocator.BoosterHammer!.IsWaitArrow;
            },
            atMostSeconds: 2)));
        Game.Click(FingerTip);
        Assert.Null(Tutorial);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void ABoosterThatIsSwitchedOffIsNeitherIntroducedNorExplained(bool isConfigured)
    {
        var level = Data.Meta.CurrentLevel.Value = LevelOf("hint_tutorial");
        var hint = isConfigured ? $$"""{"Type": "Hint", "IsActive": false, "VisibleLevel": 1, "UnlockLevel": {{level}}}""" : "";
        Data.Configs.Boosters.InitWithRemote($$"""{"Boosters": [{{hint}}]}""");
        _played.Begin();
        Game.RunUntil(static () => ServiceLocator.UI.IsShown(ScreenNames.HomeScreen));
        ServiceLocator.UI.Hide(ScreenNames.HomeScreen);
        Assert.Equal(ScreenNames.GameScreen, _played.RunUntilShown(ScreenNames.UnlockBoosterPopup, ScreenNames.GameScreen));
        Assert.Null(Tutorial);
        Assert.Empty(_played.Errors);
        // It is explained once it is switched on.
        Assert.False(TutorialsDataManager.IsCompleted("hint_tutorial"));
    }

    [Fact]
    public void NothingIsOfferedWhileATutorialDimsTheScreen()
    {
        Data.Configs.NoAdsOfferConfig.Change("""{"ProgressToShow": 1, "StepLevelShowNoAds": 1}""");
        Game.AtLevel(LevelOf("hint_tutorial"));
        _played.Play();
        Assert.NotNull(Tutorial);
    }

    [Fact]
    public void EachBoosterHasATutorialWhenItUnlocks()
    {
        foreach (var booster in Data.Configs.Boosters.Items)
            Assert.Equal(booster.UnlockLevel, LevelOf($"{booster.Type}_tutorial".ToLowerInvariant()));
    }

    static int LevelOf(string tutorial) => Data.Configs.Tutorial.RepeatData.Single(entry => entry.Id == tutorial).Level;

    /// <summary>Plays this level with 14 long arrows, all of them free, and 14 + 10 moves.</summary>
    /// <param name="beforeTutorial">What the player does as soon as the board is visible.</param>
    void PlayLarge(int level, Action? beforeTutorial = null)
    {
        var line = string.Concat(Enumerable.Range('A', 14).Select(letter => (char)letter));
        _played.SetLevels(extraMoves: 10, string.Join('\n', Enumerable.Repeat(line.ToLowerInvariant(), 17).Prepend(line)));
        Data.Meta.CurrentLevel.Value = level;
        _played.Begin();
        // Closes all screens that appear before the board.
        Game.RunUntil(() =>
        {
            if (ServiceLocator.UI.IsShown(ScreenNames.GameScreen))
                return true;
            ServiceLocator.UI.Hide(ServiceLocator.UI.TopPanelName);
            return false;
        });
        beforeTutorial?.Invoke();
        Game.Run(2);
    }

    T? Find<T>() where T : Component => Game.App.World.Find<T>();

    void Save(string name)
    {
        using var picture = Game.Shot();
        picture.Save($"tutorials/{name}, {picture.Width} x {picture.Height}");
    }
}
