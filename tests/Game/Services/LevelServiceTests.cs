using DataStorage;
using Driver;
using Engine;
using Services;

namespace GameTests.Services;

public sealed class LevelServiceTests : IDisposable
{
    readonly GameDriver _game = new GameDriver().WithServices();

    /// <summary>Sets the usual levels "a", "b" and "c", of which "a" doesn't repeat, and a golden pool of "0" to "4".</summary>
    public LevelServiceTests()
    {
        Data.Configs.Levels.InitWithRemote("""{"RepeatLevelsFrom": 1, "Levels": [{"LevelName": "a"}, {"LevelName": "b"}, {"LevelName": "c"}]}""");
        SetPool(5);
        Data.Meta.RoadMapData.LoadWithoutWins();
    }

    public void Dispose() => _game.Dispose();

    [Theory]
    [InlineData(10, 0, "0 1 2 3 4 5 6 7 8 9")]
    [InlineData(10, 1, "4 7 8 2 1 0 9 6 3 5")]
    [InlineData(10, 2, "8 2 7 9 1 3 6 4 5 0")]
    [InlineData(10, 3, "4 6 3 2 0 9 7 1 8 5")]
    [InlineData(5, 1, "0 4 1 3 2")]
    [InlineData(5, 2, "2 1 3 4 0")]
    [InlineData(5, 3, "4 0 2 1 3")]
    public void TheGoldenPoolHasAnOrderForEachRotation(int size, int rotation, string order)
    {
        var shuffler = new IndexesShuffler();
        // The orders for a pool of another size must not be reused.
        shuffler.GetMappedIndex(rotation: 1, index: 0, maxIndexes: 3);
        Assert.Equal(order, string.Join(' ', Enumerable.Range(0, size).Select(index => shuffler.GetMappedIndex(rotation, index, size))));
    }

    [Fact]
    public void TheGoldenPoolFollowsTheUsualLevelsWhichThenRepeat()
    {
        Assert.Equal("a b c" + " 0 1 2 3 4" + " 0 4 1 3 2" + " 2 1 3 4 0" + " 4 0 2 1 3" + " b c b", Play(26));
        // A level that has been added to the pool comes next.
        SetPool(6);
        Assert.Equal("5", Play(1));
    }

    [Theory]
    [InlineData(0)]
    [InlineData(2)]
    [InlineData(10)]
    [InlineData(24)]
    public void ComingLevelsAreAnnouncedCorrectly(int played)
    {
        Play(played);
        var announced = Announce(26);
        Assert.Equal(Play(26), announced);
    }

    [Fact]
    public void WithoutAGoldenPoolTheUsualLevelsRepeat()
    {
        SetPool(0);
        Assert.Equal("a b c b c b", Play(6));
    }

    [Fact]
    public void AReplayFromTheRoadMapIsTheSameLevelAsBefore()
    {
        const int Index = 2, Order = 3;
        var map = Data.Meta.RoadMapData;
        // The board of level 1 was from the golden pool. The player has reached level 2, and chooses level 1 again on the map.
        map.SetCurrentLevelData(viewLevel: 1, loopedIndex: Index, poolOrder: Order, LevelSource.GoldenLevelsR1);
        Data.Meta.CurrentLevel.Value = 2;
        map.SetCurrentLevel(1);
        var replayed = LevelService.GetCurrentLevelData(out var source, out var poolOrder);
        Assert.Equal(("2", LevelSource.GoldenLevelsR1, Order), (replayed.Level.LevelName, source, poolOrder));

        // Without the pool, the usual level with the same index takes its place.
        SetPool(0);
        replayed = LevelService.GetCurrentLevelData(out _, out _);
        Assert.Equal(("c", Index), (replayed.Level.LevelName, replayed.Index));

        // Level 2 isn't a replay. It gets the first usual board, as none has been passed yet.
        map.SetCurrentLevel(2);
        Assert.Equal("a", LevelService.GetCurrentLevelData().LevelName);
    }

    // The pool is played four times: as it is in R0, and mirrored in another way in each of R1 to R3. This level must not be
    // mirrored vertically.
    [Theory]
    [InlineData(LevelSource.GoldenLevelsR0, false, false, true)]
    [InlineData(LevelSource.GoldenLevelsR1, true, true, false)]
    [InlineData(LevelSource.GoldenLevelsR2, true, false, true)]
    [InlineData(LevelSource.GoldenLevelsR3, false, true, false)]
    public void TheGoldenPoolIsMirroredWhereItsLevelsAllowIt(LevelSource source, bool horizontal, bool vertical, bool isAllowed)
    {
        Data.Configs.LevelsFlipInfo.InitWithRemote("""{"LevelFlipInfos": [{"LevelLabel": "0", "IsVFlipDisabled": true}]}""");
        Assert.Equal(isAllowed, LevelService.IsAbleToRotateIfNeeded(new() { LevelName = "0" }, source, out var flip));
        Assert.Equal(new(horizontal, vertical), flip);
    }

    [Fact]
    public void LevelsThatAreDownloadedTooLateComeAsSoonAsPossible()
    {
        const string Entries = """{"LevelName": "a", "Label": "ducks"}, {"LevelName": "b", "Label": "ducks"}, {"LevelName": "c"}, {"LevelName": "d", "Label": "owls"}, {"LevelName": "e"}, {"LevelName": "f"}""";
        Data.Configs.Levels.InitWithRemote($$"""{"Levels": [{{Entries}}]}""");
        SetPool(2);
        Assert.Equal("c e f 0", Announce(4));
        Assert.Equal("c e", Play(2));
        // The level that the player has begun doesn't change.
        Arrive("d");
        Assert.Equal("f d 0", Play(3));
        // A group comes when all of its levels are there.
        Arrive("a");
        Assert.Equal("1", Play(1));
        Arrive("b");
        Assert.Equal("0", Play(1));
        Assert.Equal("a b 1", Announce(3));
        Assert.Equal("a b 1", Play(3));

        void Arrive(string level) => _game.App.Catalogue.RegisterAsset(level, static () => new SceneObject());
    }

    [Fact]
    public void LevelsThatAreWithdrawnBeforeTheirDownloadAreNotReplacedByOldOnes()
    {
        Data.Configs.Levels.InitWithRemote("""{"Levels": [{"LevelName": "a"}, {"LevelName": "b"}, {"LevelName": "c", "Label": "ducks"}]}""");
        Assert.Equal("a b 0", Play(3));
        Data.Configs.Levels.InitWithRemote("""{"Levels": [{"LevelName": "a"}, {"LevelName": "b"}]}""");
        Assert.Equal("1 2 3", Play(3));
    }

    static void SetPool(int size) => Data.Configs.GoldenPoolLevels.InitWithRemote(
        $$"""{"Levels": [{{string.Join(',', Enumerable.Range(0, size).Select(index => $$"""{"LevelName": "{{index}}"}"""))}}]}""");

    /// <summary>Returns the names of the next levels, as the road map shows them.</summary>
    static string Announce(int levels) =>
        string.Join(' ', Enumerable.Range(Data.Meta.CurrentLevel.Value, levels).Select(static number => LevelService.GetLevelData(number).LevelName));

    /// <summary>Wins this many levels, and returns their names. Those that aren't there are skipped.</summary>
    static string Play(int levels)
    {
        var names = new List<string>();
        while (names.Count < levels)
        {
            LevelService.TryToMigrateToGoldenPoolFlow();
            var (_, level) = LevelService.GetCurrentLevelData(out var source, out _);
            if (LevelService.IsLevelExists(level))
                names.Add(level.LevelName);
            Data.Gameplay.LevelSource = source;
            LevelService.IncrementLevelIndex();
        }
        return string.Join(' ', names);
    }
}
