using DataStorage;
using Driver;
using Kesh.Data;
using Kesh.Infrastructure.Tools.PlayerPrefsWrapper.Storage;
using Services;

namespace GameTests.Services;

public sealed class HeartsServiceTests : IDisposable
{
    readonly GameDriver _game = new();
    readonly HeartsService _hearts = new();

    public HeartsServiceTests()
    {
        PlayerPrefsCollection.Init(new DictionaryBackend());
        PelkoData.Create();
        Data.Create();
        Data.Configs.Heart = new();
        Data.Configs.Heart.InitWithRemote("""{"EnableHearts": true, "MaxHeartsCount": 2, "RechargeHeartTimeMinutes": 30}""");
    }

    public void Dispose() => _game.Dispose();

    [Fact]
    public void AHeartTakenFromAFullRowComesBackAfterItsWholeTime()
    {
        Data.Meta.HeartsAmount.Value = 2;
        Data.Meta.LastHeartsAddTime.Value = _game.Clock.Now.AddDays(-1);
        Assert.True(_hearts.IsMaxHearts());
        _hearts.SpendHeart();
        _game.Clock.Now += TimeSpan.FromMinutes(10);
        _hearts.SpendHeart();
        _hearts.SpendHeart();
        Assert.Equal((0, false, false), (Data.Meta.HeartsAmount.Value, _hearts.EnoughHearts(), _hearts.IsMaxHearts()));
        Assert.Equal(TimeSpan.FromMinutes(20), _hearts.TimeToNextUpdate());
    }

    [Fact]
    public void HeartsWithoutEndDoEnd()
    {
        Assert.Equal((false, TimeSpan.Zero), (_hearts.IsInfinityHearts(), _hearts.InfinityHeartsTimeLeft()));
        Data.Meta.InfiniteHeartsExpireDate.Value = _game.Clock.Now.AddMinutes(5);
        _game.Clock.Now += TimeSpan.FromMinutes(4);
        Assert.Equal((true, TimeSpan.FromMinutes(1)), (_hearts.IsInfinityHearts(), _hearts.InfinityHeartsTimeLeft()));
        _game.Clock.Now += TimeSpan.FromMinutes(1);
        Assert.Equal((false, TimeSpan.Zero), (_hearts.IsInfinityHearts(), _hearts.InfinityHeartsTimeLeft()));
    }
}
