using DataStorage;
using Engine;
using GameTests.LavaQuestEvent;
using Kesh.Services;
using Look;
using PelkoWinStreak;
using Services;
using UI;
using UI.Components;

namespace GameTests.Evenings;

public sealed class ComebackTests : IDisposable
{
    const int Level = 7, Hearts = 4;

    // In the expected texts, a "-" is an arrow that has left, a "!" one that was tapped while it was blocked, and a ">" any
    // other. The coins begin with the 300 of a new player. A won level gives 20, and a replay or a revive costs 100. Each tap on
    // a blocked arrow costs one of three stars, but the last one stays. A revive restores them. A level has one move for each
    // arrow, and its "Value" more.

    // Capitals are the heads of arrows. Only F is free at first. Each arrow frees the one before it in the alphabet.
    const string Board = "aAbBcCdDeEfF";

    readonly DirectoryInfo _folder = Directory.CreateTempSubdirectory("fletch-test-");

    static Meta Meta => Data.Meta;
    static WinStreak Streak => GlobalServiceContainer.Get<WinStreak>()!;

    public void Dispose() => _folder.Delete(recursive: true);

    [Theory]
    [InlineData("Steps", 2)]
    [InlineData("Time", 60)]
    public void ClosingTheGameKeepsTheLevelAsItWas(string condition, int value)
    {
        string before;
        using (var game = Begin("game", condition, value))
        {
            game.Play();
            PlayedGame.Tap("AFE");
            game.Driver.Run(10);
            before = Describe();
        }
        using (var game = Begin("game", condition, value))
        {
            game.Play();
            Assert.Equal(before, Describe());
        }
    }

    [Fact]
    public void AReplayIsPaidForOnceAndEndsOnlyAfterConfirmation()
    {
        using (var game = BeginAtHome())
        {
            Meta.RoadMapData.SetCurrentLevel(4);
            game.Press<PlayLevelButtonComponent>();
            game.Press<GoldButton>();
            game.RunUntilShown(ScreenNames.GameScreen);
            PlayedGame.Tap("B");
            game.Driver.Run(1);
        }
        using (var game = BeginAtHome())
        {
            game.Press<PlayLevelButtonComponent>();
            game.RunUntilShown(ScreenNames.GameScreen);
            Assert.Equal("7 >-, 3 left, 3 stars, 200 gold, 5 hearts, 0 in a row, 0 lost", Describe());
        }
        using (var game = BeginAtHome())
        {
            Meta.RoadMapData.SetCurrentLevel(Level);
            game.Press<PlayLevelButtonComponent>();
            game.Press("Keep it");
            Assert.True(ServiceLocator.UI.IsShown(ScreenNames.HomeScreen));
            game.Press<PlayLevelButtonComponent>();
            game.Press("Give up");
            game.RunUntilShown(ScreenNames.GameScreen);
            Assert.Equal("7 >>>>>>, 8 left, 3 stars, 200 gold, 4 hearts, 0 in a row, 1 lost", Describe());
        }

        PlayedGame BeginAtHome()
        {
            var game = Begin("game", "Steps", 2);
            game.Begin();
            game.RunUntilShown(ScreenNames.HomeScreen);
            return game;
        }
    }

    /// <summary>
    /// The stored values must all be from the same moment, whenever the game is killed. While a revive is offered, the level counts
    /// as lost. The expected states are in alphabetical order, not in that of play.
    /// </summary>
    [Theory]
    // A level is won with taps from F to A. It is lost with taps on A to D, which are blocked, on F, and with the last move on E.
    [InlineData("won", "7 >-----, 1 left, 3 stars, 300 gold, 4 hearts, 1 in a row, 0 lost", "8 >>, 2 left, 3 stars, 320 gold, 4 hearts, 2 in a row, 0 lost")]
    [InlineData("lost", "7 !!!!>-, 1 left, 1 stars, 300 gold, 4 hearts, 1 in a row, 0 lost", "7 >>>>>>, 6 left, 3 stars, 300 gold, 3 hearts, 0 in a row, 1 lost")]
    [InlineData("revived", "7 !!!!--, 2 left, 3 stars, 200 gold, 4 hearts, 1 in a row, 0 lost", "7 !!!!>-, 1 left, 1 stars, 300 gold, 4 hearts, 1 in a row, 0 lost", "7 >>>>>>, 6 left, 3 stars, 300 gold, 3 hearts, 0 in a row, 1 lost")]
    public void AKilledGameLeavesConsistentData(string end, params string[] expected)
    {
        var found = new SortedSet<string>(StringComparer.Ordinal);
        foreach (var store in PlayTo(end))
        {
            CopyStore(store);
            using var game = Begin("copy", "Steps", 0);
            game.Play();
            found.Add(Describe());
            Assert.Empty(game.Errors);
        }
        Assert.Equal(expected, found);
    }

    /// <summary>
    /// After the game is killed at any moment, the quest's last step must be saved together with the level, and its prize paid
    /// once.
    /// </summary>
    [Fact]
    public void AKilledGameNeitherLosesTheQuestNorPaysItTwice()
    {
        var stores = new List<byte[]>();
        int share;
        using (var game = Begin("game", "Steps", 0))
        {
            LavaQuest.Begin();
            // The quest ends with the seventh win.
            LavaQuest.Win(6);
            LavaQuest.Service.OnUserSeenStepProgress(6);
            LavaQuest.Helper.OnUserSeenTutorial();
            game.Play();
            PlayedGame.Tap("FEDCB");
            game.Driver.App.World.Add(new Recorder(Path.Combine(game.Driver.SaveFolder, "store"), stores));
            game.Driver.Step();
            PlayedGame.Tap("A");
            game.Driver.Run(3);
            game.Press("Continue");
            share = TakePrize(game);
        }
        var found = new HashSet<string>();
        foreach (var store in stores)
        {
            CopyStore(store);
            using var game = Begin("copy", "Steps", 0);
            game.Begin();
            if (Meta.CurrentLevel.Value > Level && LavaQuest.Service.RunModel != null)
                TakePrize(game);
            game.GoToBoard();
            found.Add($"{Meta.CurrentLevel.Value}, {LavaQuest.Service.RunModel?.CurrentStepIndex ?? 0} steps, {Meta.GoldAmount.Value + Meta.GoldNotCollected.Value} gold");
            Assert.Empty(game.Errors);
        }
        Assert.Equal([$"{Level}, 6 steps, 300 gold", $"{Level + 1}, 0 steps, {320 + share} gold"], found);

        static int TakePrize(PlayedGame game)
        {
            game.RunUntilShown(ScreenNames.LavaEventWinScreen);
            var share = LavaQuest.Service.GetFinishRewardForCurrentRun().Rewards[0].Amount;
            game.Press("Collect");
            game.GoToBoard();
            return share;
        }
    }

    [Fact]
    public void AWinIsSavedAtOnce()
    {
        using (var game = Begin("game", "Steps", 0))
        {
            game.Play();
            PlayedGame.Tap("FEDCBA");
            Assert.True(game.Driver.RunUntil(static () => Meta.CurrentLevel.Value > Level));
            CopyStore(ReadStore(game));
        }
        using var next = Begin("copy", "Steps", 0);
        next.Play();
        Assert.StartsWith($"{Level + 1} ", Describe());
    }

    /// <summary>Waits until pending writes are complete, and returns the file on the disk.</summary>
    static byte[] ReadStore(PlayedGame game)
    {
        App.Current.Store.Saved.Wait();
        return File.ReadAllBytes(Path.Combine(game.Driver.SaveFolder, "store"));
    }

    void CopyStore(byte[] store)
    {
        Directory.CreateDirectory(Path.Combine(_folder.FullName, "copy"));
        File.WriteAllBytes(Path.Combine(_folder.FullName, "copy", "store"), store);
    }

    /// <summary>
    /// Plays from the last moves of a level until the next one starts, and returns each version of the file that was on the disk.
    /// </summary>
    List<byte[]> PlayTo(string end)
    {
        var stores = new List<byte[]>();
        using var game = Begin("game", "Steps", 0);
        game.Play();
        Meta.HeartsAmount.Value = Hearts;
        Streak.AddOneWinStreak();
        Meta.ProfileStatistics.AddOneWinStreak();
        PlayedGame.Tap(end == "won" ? "FEDCB" : "ABCDF");
        game.Driver.App.World.Add(new Recorder(Path.Combine(game.Driver.SaveFolder, "store"), stores));
        game.Driver.Step();
        PlayedGame.Tap(end == "won" ? "A" : "E");
        game.Driver.Run(3);
        switch (end)
        {
            case "won":
                game.Press("Continue");
                break;
            case "lost":
                game.Press<CloseButton>();
                game.Press("Give up");
                break;
            case "revived":
                game.Press<GoldButton>();
                break;
        }
        game.Driver.Run(2);
        return stores;
    }

    PlayedGame Begin(string folder, string condition, int value)
    {
        var game = new PlayedGame(Path.Combine(_folder.FullName, folder));
        if (Meta.CurrentLevel.Value == 1)
            Meta.CurrentLevel.Value = Level;
        Data.Configs.WinStreakConfig.InitWithRemote("{}");
        Data.Configs.LevelReviveConfig.InitWithRemote("""{"CountRevives": 1, "RevivePrices": [100], "ExtraSteps": {"GoldValue": 2}}""");
        // Odd levels have the first board, even ones the second.
        game.SetLevels($"""
            "LoseCondition": "{condition}", "Value": {value}
            """, Board, "aAbB");
        return game;
    }

    /// <summary>
    /// Returns the player's level, the arrows on the board, which may be that of a replay, and the player's progress.
    /// </summary>
    static string Describe()
    {
        var riruvu = string.Concat(PlayedGame.Board.Revedo.Select(static arrow => arrow.Collected ? '-' : arrow.Clicked ? '!' : '>'));
        var gold = Meta.GoldAmount.Value + Meta.GoldNotCollected.Value;
        Assert.Equal(Streak.Model.CurrentValue, Meta.ProfileStatistics.WinStreak.Value);
        return $"{Meta.CurrentLevel.Value} {riruvu}, {ServiceLocator.LoseConditionsController.GetValue()} left, "
            + $"{ServiceLocator.Score!.CurrentValue} stars, {gold} gold, {Meta.HeartsAmount.Value} hearts, "
            + $"{Streak.Model.CurrentValue} in a row, {Meta.ProfileStatistics.LosesTotal.Value} lost";
    }

    /// <summary>Records every version of a file.</summary>
    sealed class Recorder(string file, List<byte[]> versions) : Component
    {
        protected override void OnLateFrame()
        {
            App.Current.Store.Save();
            App.Current.Store.Saved.Wait();
            var version = File.ReadAllBytes(file);
            if (versions.Count == 0 || !version.SequenceEqual(versions[^1]))
                versions.Add(version);
        }
    }
}
