using System.Reflection;
using DataStorage;
using Driver;
using Gameplay.Configs;
using Kesh.Data;
using Kesh.Infrastructure.Tools.PlayerPrefsWrapper;
using Kesh.Infrastructure.Tools.PlayerPrefsWrapper.Storage;
using Services;

namespace GameTests.DataStorage;

public sealed class SavedSectionTests : IDisposable
{
    readonly Dictionary<string, object> _store = [];
    GameDriver _game = new();

    public SavedSectionTests() => Start();

    public void Dispose() => _game.Dispose();

    [Fact]
    public void ANewPlayerHasTheDefaultValues()
    {
        var meta = Data.Meta;
        Assert.Equal((1, 0, 1, 0), (meta.CurrentLevel.Value, meta.CurrentLevelIndex.Value, meta.HeartsAmount.Value, meta.GoldAmount.Value));
        Assert.True(Data.Settings.MusicEnabled.Value && Data.Settings.SoundEnabled.Value && Data.Settings.HapticEnabled.Value);
        Assert.Equal((-1, -1, 0), (meta.Ads.FirstAdsWarningWasShownAtLevel.Value, meta.Ads.RewardedState.IntersEnableLevel.Value, meta.Ads.RewardedState.AdHeartsDisableLevel.Value));
        Assert.Equal(["", "", ""], meta.Profile.SelectedBadgesID.Value);
        Assert.Equal((-1, 100f), (meta.ProfileStatistics.StreakTournamentWon.Value, meta.ProfileStatistics.GetWinRate()));
        Assert.Equal((DateTime.MinValue, -1), (meta.FirstStartDate.Value, Data.Events.Schedule.LastEventStartLevel.Value));
        Assert.Empty(Data.Boosters.Data);
        Assert.False(meta.HasSavedLevel);
        Assert.Empty(_store);
    }

    /// <summary>Values with the same key overwrite each other.</summary>
    [Fact]
    public void EachSavedValueHasAKeyOfItsOwn()
    {
        // Lists only these values, as the shared libraries have some of them too.
        PlayerPrefsCollection.Init(new DictionaryBackend(_store));
        var data = new Data();
        var list = typeof(PlayerPrefsCollection).GetField("_allPrefs", BindingFlags.Instance | BindingFlags.NonPublic)!.GetValue(PlayerPrefsCollection.Instance)!;
        var keys = ((List<WeakReference<PlayerPrefsBase>>)list).Select(static entry => entry.TryGetTarget(out var saved) ? saved.Key : "").ToArray();
        GC.KeepAlive(data);
        Assert.NotEmpty(keys);
        Assert.Empty(keys.CountBy(static key => key).Where(static key => key.Value > 1).Select(static key => key.Key));
    }

    /// <summary>The keys and the format must not change, as players have stored data.</summary>
    [Fact]
    public void DataStoredByOlderVersionsIsRead()
    {
        _store["Meta.CurrentLevel"] = 12;
        _store["Meta.CompetedTutorials"] = "tap_tutorial,pinch_tutorial";
        _store["Settings.MusicEnabled"] = 0;
        _store["DebugData.AdMode"] = "Silent";
        _store["Game.SavedLevel"] = "{}";
        _store["Ads.lastLevelShowInter"] = 9;
        _store["Profile.SelectedBadgesID"] = "owl,,";
        _store["Meta.Boosters"] = """[{"Type":3,"Amount":2,"Visible":true,"Unlocked":true,"UnlockLevel":16}]""";
        // The level's name, followed by the number of its source.
        _store["AnalyticsData.LevelCompletedData"] = """{"Level_70":{"CountCompleted":2}}""";
        _store["AnalyticsData.LevelZoomData"] = """[{"ZoomValues":[52,60],"TurnNumber":4}]""";
        _store["Meta.LevelGPool.CurrentIndexR2"] = 5;
        _store["Events.Scheduler.RunningEvents"] = """[{"Type":"Lava","Id":"a","MaxFinishDateTime":639000000000000000}]""";
        _store["Purchases.CompletePurchasesWithRewards"] =
            """[{"Id":"coins","Quantity":1,"Status":2,"RewardPack":[{"RewardType":"Coins","Id":"","Amount":500}]}]""";
        _store["Purchases.OfferStates"] =
            """{"LoseScreen":{"LastPurchaseLevel":3,"PurchaseCount":1,"SessionsToLowerOffer":0,"AppearancesToLowerOffer":2,"CurrentItemId":"x"}}""";
        var before = new Dictionary<string, object>(_store);
        Restart();

        Assert.Equal(12, Data.Meta.CurrentLevel.Value);
        Assert.True(TutorialsDataManager.IsCompleted("pinch_tutorial"));
        Assert.False(Data.Settings.MusicEnabled.Value);
        Assert.Equal(Kesh.Data.DebugData.AdModes.Silent, PelkoData.Debug.AdMode.Value);
        Assert.True(Data.Meta.HasSavedLevel);
        Assert.Equal(9, Data.Meta.Ads.LastLevelShowInter.Value);
        Assert.Equal(["owl", "", ""], Data.Meta.Profile.SelectedBadgesID.Value);
        Assert.Equal(new BoosterState(BoosterType.Hammer, 2, Visible: true, Unlocked: true, UnlockLevel: 16), Data.Boosters.GetData(BoosterType.Hammer));
        Assert.Equal(2, Data.Meta.Analytics.GetCompletedData("Level_7", LevelSource.UsualLevels));
        Assert.Equal([52, 60], Data.Meta.Analytics.LevelZoomData[0].ZoomValues);
        Assert.Equal((5, 0), (Data.Meta.GoldLevelPool.GetCurrentIndexForRotation(2), Data.Meta.GoldLevelPool.GetCurrentIndexForRotation(7)));
        Assert.Equal("Lava", Data.Events.Schedule.RunningEvents[0].Type);
        Assert.Equal(500, Data.Purchases.CompletePurchases[0].RewardPack[0].Amount);
        Assert.Equal("x", Data.Purchases.OfferStates["LoseScreen"].CurrentItemId);

        PlayerPrefsCollection.Instance.SaveAllPrefs();
        Assert.All(before, entry => Assert.Equal(entry.Value, _store[entry.Key]));
    }

    [Fact]
    public void TheLevelInProgressIsAlwaysReadFromTheStore()
    {
        var first = Data.Meta.SavedLevel;
        var second = Data.Meta.SavedLevel;
        // An object keeps the value that it has read, but the property returns a new object each time.
        first.Value = "board";
        Assert.Equal(("", "board"), (second.Value, Data.Meta.SavedLevel.Value));
    }

    [Fact]
    public void BoostersAreCountedByType()
    {
        Data.Boosters.Data.Add(new(BoosterType.Hint, 3, Visible: true, Unlocked: true, UnlockLevel: 6));
        Data.Boosters.AddBoosters(BoosterType.Hint, 2);
        Data.Boosters.SpendBooster(BoosterType.Hint);
        Data.Boosters.AddBoosters(BoosterType.Magnet, 4);
        Restart();
        Assert.Equal(new BoosterState(BoosterType.Hint, 4, Visible: true, Unlocked: true, UnlockLevel: 6), Data.Boosters.GetData(BoosterType.Hint));
        Assert.Equal((4, 0), (Data.Boosters.GetData(BoosterType.Magnet).Amount, Data.Boosters.GetData(BoosterType.Hammer).Amount));
        Assert.Equal(2, Data.Boosters.Data.Count);
    }

    [Fact]
    public void TutorialsAndLevelsAreCountedOverRestarts()
    {
        TutorialsDataManager.MarkAsCompleted("tap_tutorial");
        TutorialsDataManager.MarkAsCompleted("tap_tutorial");
        TutorialsDataManager.AppendCountShow("pinch_tutorial");
        TutorialsDataManager.AppendCountShow("tap_tutorial");
        Data.Meta.Analytics.AppendCompletedData("Level_1", LevelSource.GoldenLevelsR1);
        Restart();
        Data.Meta.Analytics.AppendCompletedData("Level_1", LevelSource.GoldenLevelsR1);
        Assert.Equal("tap_tutorial", _store["Meta.CompetedTutorials"]);
        // Only the tutorial that can be repeated is counted.
        Assert.Equal((1, -1), (TutorialsDataManager.GetCountShow("pinch_tutorial"), TutorialsDataManager.GetCountShow("tap_tutorial")));
        // The key is the level's name, followed by the number of its source.
        Assert.Equal("""{"Level_13":{"CountCompleted":2}}""", _store["AnalyticsData.LevelCompletedData"]);
    }

    /// <summary>The game must start and be able to save, whatever invalid value is stored.</summary>
    [Theory]
    [InlineData("\u0000\uFFFF{[")]
    [InlineData("[{\"Type\":\"Nothing\"}, 7]")]
    [InlineData("9223372036854775807")]
    [InlineData("{\"CurrentLevel\": null, \"LevelBlockData\": null}")]
    [InlineData("[null]")]
    [InlineData("null")]
    [InlineData(-2_000_000_000)]
    [InlineData(float.NaN)]
    public void AnyStoredValueCanBeReadAndReplaced(object nonsense)
    {
        // Stores the default values, so that all keys are known.
        PlayerPrefsCollection.Instance.SaveAllPrefs();
        foreach (var key in _store.Keys.Append("Meta.RoadMapData").ToArray())
            _store[key] = nonsense;
        Restart();
        Data.Meta.RoadMapData.LoadWonLevels(upTo: 2);
        Assert.Equal(6, Data.Meta.RoadMapData.StarsCount);
        Data.Boosters.AddBoosters(BoosterType.Hint, 1);
        Data.Meta.ProfileStatistics.AddWinEntry();
        PlayerPrefsCollection.Instance.SaveAllPrefs();
        Restart();
        Assert.Equal(1, Data.Boosters.GetData(BoosterType.Hint).Amount);
    }

    void Start()
    {
        PlayerPrefsCollection.Init(new DictionaryBackend(_store));
        PelkoData.Create();
        Data.Create();
    }

    void Restart()
    {
        _game.Dispose();
        _game = new();
        Start();
    }
}
