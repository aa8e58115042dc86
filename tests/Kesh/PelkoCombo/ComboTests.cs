using Driver;
using PelkoCombo;

namespace KeshTests.PelkoCombo;

public sealed class ComboTests : IDisposable
{
    readonly GameDriver _game = new();
    readonly ComboConfig _config = new();
    readonly List<string> _events = [];
    int _level = 8;

    public void Dispose() => _game.Dispose();

    [Fact]
    public void AComboCountsHitsUntilOneIsTooLateOrBlocked()
    {
        using var combo = Begin();
        Hit(combo, times: 2);
        Assert.Empty(_events);
        Hit(combo, times: 2);
        Assert.Equal(["3", "4"], _events);
        // Exactly at the limit, the combo still continues.
        combo.Update(1.5f);
        combo.Update(0.5f);
        Assert.Equal(1, combo.LoseProgress);
        Hit(combo, times: 1);
        Assert.Equal((1, new ComboStats(Current: 5, MinRequirement: 3, Max: 5, StartsCount: 1)), (combo.StageIndex, combo.GetStats()));
        combo.Update(1.01f);
        Assert.Equal(["3", "4", "5", "lost"], _events);

        // Before the combo has started, another time limit applies, after which the hits are reported as lost too.
        Hit(combo, times: 1);
        combo.Update(0.6f);
        Hit(combo, times: 3);
        // A tap on a blocked arrow does this. The second one has no hits to lose.
        combo.Reset();
        combo.Reset();
        Assert.Equal(["3", "4", "5", "lost", "lost", "3", "lost"], _events);
        Assert.Equal(new ComboStats(Current: 0, MinRequirement: 3, Max: 5, StartsCount: 2), combo.GetStats());
    }

    [Theory]
    [InlineData(4, 0)]
    [InlineData(5, 1)]
    [InlineData(9, 1)]
    [InlineData(10, 2)]
    [InlineData(25, 2)]
    public void EachComboStageHasItsRange(int count, int stage)
    {
        using var combo = Begin();
        combo.Set(count);
        Assert.Equal(stage, combo.StageIndex);
    }

    [Theory]
    [InlineData(7, """[{"Delta": 4, "Timeout": 2}]""")]
    [InlineData(8, "[]")]
    public void WithoutItsLevelOrStagesThereIsNoCombo(int level, string stages)
    {
        _level = level;
        using var combo = Begin(stages);
        Hit(combo, times: 9);
        combo.Update(9);
        combo.Reset();
        Assert.Empty(_events);
    }

    /// <summary>
    /// Starts a level with a combo. Unless other stages are given, the first has 4 hits, the second 5 and the third 10, with time
    /// limits of 2, 1 and 1 seconds.
    /// </summary>
    Combo Begin(string stages = """[{"Delta": 4, "Timeout": 2}, {"Delta": 5, "Timeout": 1}, {"Delta": 10, "Timeout": 1}]""")
    {
        _config.InitWithRemote($$"""{"Enabled": true, "UnlockLevel": 8, "MinHitsToStart": 3, "TimeToStart": 0.5, "Stages": {{stages}}}""");
        var combo = new Combo(_config, () => _level);
        combo.Performed += count => _events.Add($"{count}");
        combo.Lost += () => _events.Add("lost");
        return combo;
    }

    static void Hit(Combo combo, int times)
    {
        for (var i = 0; i < times; i++)
            combo.Add();
    }
}
