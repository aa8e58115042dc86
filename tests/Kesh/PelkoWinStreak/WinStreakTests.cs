using Driver;
using Engine.Tasks;
using Pelko.Save;
using PelkoWinStreak;
using PelkoWinStreak.Data;
using PelkoWinStreak.ThirdParty;

namespace KeshTests.PelkoWinStreak;

public sealed class WinStreakTests : IDisposable, IMetaDataProvider
{
    readonly GameDriver _game = new();
    readonly WinStreakConfig _config = new();
    readonly WinStreak _streak;
    readonly List<string> _calls = [];

    public WinStreakTests()
    {
        _config.InitWithRemote("""{"UnlockLevel": 5, "MaxValue": 10}""");
        _streak = Start();
        // As in "8+1=9!", where the "!" marks a new record.
        _streak.Model.Changed += args => _calls.Add($"{args.OldValue}{args.Delta:+0;-0;+0}={args.CurrentValue}{(args.IsNewRecord ? "!" : "")}");
        _streak.Model.Lost += args => _calls.Add($"lost {-args.Delta}");
    }

    public int CurrentLevel { get; private set; } = 9;
    public int WinStreak { get; private set; }
    public int BestWinStreak { get; private set; }

    public void Dispose() => _game.Dispose();

    [Fact]
    public void TheWinStreakStartsFromTheProfilesCount()
    {
        (WinStreak, BestWinStreak) = (4, 7);
        using var streak = Start();
        streak.AddOneWinStreak();
        Assert.Equal((5, 7), (streak.Model.CurrentValue, streak.Model.Record));
    }

    [Fact]
    public void ChangesOfTheStreakAreRaisedWithinItsLimits()
    {
        _streak.Change(8);
        _streak.AddOneWinStreak();
        _streak.AddOneWinStreak();
        _streak.AddOneWinStreak();
        _streak.Reset();
        _streak.AddOneWinStreak();
        Assert.Equal(["0+8=8!", "8+1=9!", "9+1=10!", "10+0=10", "10-10=0", "lost 10", "0+1=1"], _calls);
        Assert.Equal((10, false), (_streak.Model.Record, _streak.Model.IsCurrentRecord()));

        var again = Start();
        Assert.Equal((1, 10), (again.Model.CurrentValue, again.Model.Record));
    }

    [Fact]
    public void AProtectionPreventsOneLoss()
    {
        _streak.Change(7);
        _streak.Protections = 3;
        _streak.Reset();
        _streak.Change(-2);
        _streak.RemoveOneWinStreak();
        Assert.Equal((7, 0), (_streak.Model.CurrentValue, _streak.Protections));
        _streak.RemoveOneWinStreak();
        _streak.Reset();
        Assert.Equal(0, _streak.Model.CurrentValue);
    }

    [Theory]
    [InlineData(4, true, 0, false, 0)]
    [InlineData(5, true, 0, false, 1)]      // the level that unlocks it shows only a streak that exists
    [InlineData(5, true, 3, true, 4)]
    [InlineData(6, true, 0, true, 1)]
    [InlineData(6, false, 3, false, 3)]
    public void TheWinStreakIsAvailableFromItsLevelOn(int level, bool isEnabled, int value, bool isShown, int afterAWin)
    {
        new SavePlayerPrefsService().SaveDTOAsync(global::PelkoWinStreak.WinStreak.SAVE_KEY, new WinStreakData(value, WinStreakRecord: 9)).Forget();
        _config.InitWithRemote($$"""{"UnlockLevel": 5, "Enabled": {{(isEnabled ? "true" : "false")}}}""");
        CurrentLevel = level;
        var streak = Start();
        Assert.Equal(isShown, streak.CheckFeatureAvailable(level));
        streak.AddOneWinIfUnlocked(level);
        Assert.Equal(afterAWin, streak.Model.CurrentValue);
        Assert.Equal(isEnabled && level >= 5, streak.HasValue());
    }

    /// <summary>Otherwise, the game would wait for a screen that doesn't open.</summary>
    [Fact]
    public void AReloadedConfigurationUnlocksTheWinStreakAtTheNextStart()
    {
        CurrentLevel = 4;
        _config.InitWithRemote("""{"UnlockLevel": 1}""");
        Assert.Equal((false, true), (_streak.CheckFeatureAvailable(4), Start().CheckFeatureAvailable(4)));
    }

    WinStreak Start()
    {
        var streak = new WinStreak(_config, new SavePlayerPrefsService(), this);
        streak.Init();
        return streak;
    }
}
