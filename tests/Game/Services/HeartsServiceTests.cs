using DataStorage;
using Driver;
using Infrastructure.Purchase;
using Services;

namespace GameTests.Services;

public sealed class HeartsServiceTests : IDisposable
{
    readonly GameDriver _game = new GameDriver().WithServices();

    public HeartsServiceTests() => Configure(maxHearts: 5);

    static HeartsService Hearts => ServiceLocator.Hearts;
    static Meta Meta => Data.Meta;

    public void Dispose() => _game.Dispose();

    /// <summary>Checks the hearts after an absence of some minutes, and the minutes until the next one.</summary>
    [Theory]
    [InlineData(5, 3, 75, 5, 30)]
    [InlineData(10, 3, 75, 5, 15)]
    [InlineData(10, 0, 29, 0, 1)]
    [InlineData(10, 0, 30, 1, 30)]
    [InlineData(5, 4, -600, 4, 30)]             // the clock was set back
    [InlineData(5, 1, 500_000_000, 5, 30)]
    public void HeartsAreRestoredOverTime(int maxHearts, int before, int minutesAway, int after, int minutesToNext)
    {
        Configure(maxHearts);
        Meta.HeartsAmount.Value = before;
        Meta.LastHeartsAddTime.Value = _game.Clock.Now.AddMinutes(-minutesAway);
        Hearts.Init();
        Assert.Equal((after, TimeSpan.FromMinutes(minutesToNext)), (Meta.HeartsAmount.Value, Hearts.TimeToNextUpdate()));
    }

    [Fact]
    public void TheFirstHeartSpentTakesItsFullTimeToReturn()
    {
        Assert.True(Hearts.IsMaxHearts());
        _game.Clock.Now += TimeSpan.FromHours(5);
        Hearts.SpendHeart();
        Hearts.SpendHeart();
        Assert.Equal((3, TimeSpan.FromMinutes(30)), (Meta.HeartsAmount.Value, Hearts.TimeToNextUpdate()));
        _game.Clock.Now += TimeSpan.FromMinutes(29);
        _game.Run(58);
        Assert.Equal(3, Meta.HeartsAmount.Value);
        _game.Run(4);
        Assert.Equal(4, Meta.HeartsAmount.Value);

        Hearts.AddHearts(-9);
        Hearts.SpendHeart();
        Assert.False(Hearts.EnoughHearts());
    }

    [Fact]
    public void BoughtHeartsBeyondTheMaximumStayUntilTheyAreSpent()
    {
        new PurchaseProcessor().ProcessPurchase("pack", [new() { RewardType = "Hearts", Amount = 2 }], quantity: 1, null);
        // Others only fill up missing hearts.
        Hearts.AddHearts(1);
        foreach (var left in new[] { 6, 5, 4 })
        {
            _game.Clock.Now += TimeSpan.FromHours(5);
            _game.Run(1.1f);
            Hearts.SpendHeart();
            Assert.Equal((left, TimeSpan.FromMinutes(30)), (Meta.HeartsAmount.Value, Hearts.TimeToNextUpdate()));
        }
    }

    [Fact]
    public void TimesOfUnlimitedHeartsAddUpAndEnd()
    {
        Hearts.SpendHeart();
        Hearts.AddInfinityHeartsDuration(TimeSpan.FromMinutes(10));
        Hearts.AddInfinityHeartsDuration(TimeSpan.FromMinutes(60));
        Assert.Equal((true, TimeSpan.FromMinutes(70), 5), (Hearts.IsInfinityHearts(), Hearts.InfinityHeartsTimeLeft(), Meta.HeartsAmount.Value));
        _game.Clock.Now += TimeSpan.FromMinutes(71);
        Assert.Equal((false, TimeSpan.Zero), (Hearts.IsInfinityHearts(), Hearts.InfinityHeartsTimeLeft()));
        Hearts.AddInfinityHeartsDuration(TimeSpan.FromMinutes(1));
        Assert.Equal(TimeSpan.FromMinutes(1), Hearts.InfinityHeartsTimeLeft());
    }

    [Fact]
    public void AWrongClockDoesNotExtendUnlimitedHearts()
    {
        _game.Clock.Now += TimeSpan.FromDays(365);
        Hearts.AddInfinityHeartsDuration(TimeSpan.FromMinutes(10));
        _game.Clock.Now -= TimeSpan.FromDays(365);
        Assert.Equal(TimeSpan.FromMinutes(10), Hearts.InfinityHeartsTimeLeft());
        _game.Clock.Now += TimeSpan.FromMinutes(4);
        Hearts.AddInfinityHeartsDuration(TimeSpan.FromMinutes(1));
        Assert.Equal(TimeSpan.FromMinutes(7), Hearts.InfinityHeartsTimeLeft());
    }

    [Fact]
    public void AClockThatWasBehindForAMomentDoesNotShortenUnlimitedHearts()
    {
        Hearts.AddInfinityHeartsDuration(TimeSpan.FromMinutes(30));
        _game.Clock.Now -= TimeSpan.FromHours(8);
        Assert.Equal(TimeSpan.FromMinutes(30), Hearts.InfinityHeartsTimeLeft());
        _game.Clock.Now += TimeSpan.FromHours(8) + TimeSpan.FromMinutes(1);
        Assert.Equal(TimeSpan.FromMinutes(29), Hearts.InfinityHeartsTimeLeft());
    }

    [Theory]
    [InlineData(-1)]
    [InlineData(9)]
    public void AChangeOfTheTimeZoneDoesNotAffectHearts(int hoursAhead)
    {
        Hearts.SpendHeart();
        Hearts.AddInfinityHeartsDuration(TimeSpan.FromMinutes(10));
        _game.Clock.HoursAhead = hoursAhead;
        Assert.Equal((TimeSpan.FromMinutes(30), TimeSpan.FromMinutes(10)), (Hearts.TimeToNextUpdate(), Hearts.InfinityHeartsTimeLeft()));
    }

    [Fact]
    public void WithoutAConfiguredTimeHeartsAreNotRestored()
    {
        Data.Configs.Heart.InitWithRemote("""{"RechargeHeartTimeMinutes": 0}""");
        Meta.HeartsAmount.Value = 1;
        _game.Run(2);
        Assert.Equal(1, Meta.HeartsAmount.Value);
    }

    static void Configure(int maxHearts)
    {
        Data.Configs.Heart.InitWithRemote($$"""{"EnableHearts": true, "MaxHeartsCount": {{maxHearts}}, "RechargeHeartTimeMinutes": 30}""");
        Meta.HeartsAmount.Value = maxHearts;
    }
}
