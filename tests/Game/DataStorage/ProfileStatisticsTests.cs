using DataStorage;
using Driver;
using Kesh.Data;
using Kesh.Infrastructure.Tools.PlayerPrefsWrapper.Storage;

namespace GameTests.DataStorage;

public sealed class ProfileStatisticsTests : IDisposable
{
    readonly GameDriver _game = new();

    public ProfileStatisticsTests()
    {
        PlayerPrefsCollection.Init(new DictionaryBackend());
        PelkoData.Create();
        Data.Create();
    }

    static ProfileStatistics Statistics => Data.Meta.ProfileStatistics;

    public void Dispose() => _game.Dispose();

    [Fact]
    public void TheHistoryHoldsTheLastTenDays()
    {
        Assert.Equal("None", Statistics.GetPlayerGroup());      // no groups are configured
        Statistics.AddWinEntry();
        Statistics.AddWinEntry();
        Assert.Equal([0, 0, 0, 0, 0, 0, 0, 0, 0, 2], Statistics.History.Select(day => day.WinsCount));
        _game.Clock.Now += TimeSpan.FromDays(3);
        Statistics.AddWinEntry();
        Assert.Equal([0, 0, 0, 0, 0, 0, 2, 0, 0, 1], Statistics.History.Select(day => day.WinsCount));

        // After the clock was set back, the history must not contain future days.
        _game.Clock.Now -= TimeSpan.FromDays(2);
        Statistics.AddWinEntry();
        Assert.Equal([0, 0, 0, 0, 0, 0, 0, 0, 2, 1], Statistics.History.Select(day => day.WinsCount));
        Assert.Equal(_game.Clock.Now.Date, Statistics.History[^1].Date);
    }

    /// <summary>
    /// The group depends on the average wins per day, without the days on which nothing was won. Only some of the latest days
    /// count, and at least two of these must have a win.
    /// </summary>
    [Theory]
    [InlineData(3, "none", 0)]
    [InlineData(3, "none", 7)]
    [InlineData(3, "few", 1, 4)]
    [InlineData(3, "some", 7, 0, 8)]
    [InlineData(3, "many", 10, 0, 10)]
    [InlineData(3, "none", 30, 0, 0, 1)]
    [InlineData(9, "many", 30, 0, 0, 1)]
    public void PlayersAreGroupedByTheirWinsOnActiveDays(int countedDays, string expected, params int[] winsOfDays)
    {
        Data.Configs.Cohortization = new();
        Data.Configs.Cohortization.InitWithRemote($$"""
            {"MinActiveDays": 2, "MaxActiveDays": {{countedDays}}, "MaxHistoryLength": 5, "DefaultGroupId": "none",
             "Groups": [{"Id": "few"}, {"Id": "some", "MinLevelsCount": 5}, {"Id": "many", "MinLevelsCount": 10}]}
            """);
        foreach (var wins in winsOfDays)
        {
            for (var win = 0; win < wins; win++)
                Statistics.AddWinEntry();
            _game.Clock.Now += TimeSpan.FromDays(1);
        }
        _game.Clock.Now -= TimeSpan.FromDays(1);
        Assert.Equal(expected, Statistics.GetPlayerGroup());
    }
}
