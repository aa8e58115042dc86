using DataStorage;
using Driver;
using Engine;
using GameTests.LavaQuestEvent;

namespace GameTests.Evenings;

public sealed class MonkeyTests : IDisposable
{
    /// <summary>The number of random actions, about five minutes of play.</summary>
    const int Acts = 2000;

    /// <summary>The number of levels that must be won meanwhile.</summary>
    const int MinLevels = 3;

    readonly DirectoryInfo _folder = Directory.CreateTempSubdirectory("fletch-test-");
    readonly LogRecorder _errors = new(LogLevel.Error);

    /// <summary>
    /// The logged errors, except for payments that fail or arrive too late, as the monkey switches the store off and advances the
    /// clock.
    /// </summary>
    IEnumerable<string> Errors => _errors.Lines.Where(static line => !line.Contains("OnPurchaseFailed") && !line.Contains("is not active"));

    public void Dispose()
    {
        _errors.Dispose();
        _folder.Delete(recursive: true);
    }

    [Theory]
    [InlineData(10, 1, false)]
    [InlineData(1, 25, true)]
    [InlineData(2, 60, false)]
    public void RandomInputNeverStopsTheGame(int seed, int level, bool isInLavaQuest)
    {
        ReachLevel(level, isInLavaQuest);
        using var game = new GameDriver(saveFolder: _folder.FullName, seed: seed).Begun();
        var monkey = new Monkey(game, new(seed));
        for (var act = 0; act < Acts; act++)
        {
            monkey.Act();
            if (monkey.IdleSeconds > SimulatedPlayer.LongestPause || Errors.Any())
                Assert.Fail(Describe());
        }
        Assert.True(Data.Meta.CurrentLevel.Value >= level + MinLevels, Describe());

        string Describe() =>
            string.Join('\n', [.. Errors, $"Seed {seed}, level {Data.Meta.CurrentLevel.Value}, after it has", .. monkey.LastActs]);
    }

    void ReachLevel(int level, bool isInLavaQuest)
    {
        using var game = new GameDriver(saveFolder: _folder.FullName).WithServices().AtLevel(level);
        if (isInLavaQuest)
            LavaQuest.Begin();
    }
}
