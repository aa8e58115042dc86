/*
 * Checks that a save whose purchase and event records hold extreme numbers still lets a level be
 * played through. A first driver writes the altered records into a temporary folder, then a second
 * one starts on that folder, and a simulated player acts until the level changes or time runs out.
 * Error lines logged along the way must match one of two expected texts.
 */
using DataStorage;
using Driver;
using Engine;

namespace GameTests.Evenings;

public sealed class DamageTests : IDisposable
{
    const int Level = 30, MaxSeconds = 300;

    /// <summary>The stored records of the player's purchases and events. Each N is replaced with a test value.</summary>
    static readonly Dictionary<string, string> Records = new()
    {
        ["Purchases.AwaitingPurchasesWithRewards"] = """[{"ProductId":"gold_handful","RewardPack":[],"Status":N,"PurchaseTime":N}]""",
        ["Purchases.PurchaseHistory"] = """{"daily_gift":{"TotalCount":N,"LastTime":N},"gold_handful":{"TotalCount":N,"LastTime":N}}""",
        ["Purchases.CooldownHistory"] = """{"daily_gift":{"CooldownStartTime":N,"LastUpdateTime":N,"AdsLeft":N}}""",
        ["Purchases.FirstSeenTime"] = """{"daily_gift":N,"fletchers_kit":N}""",
        ["Purchases.LastPurchaseTime"] = """{"daily_gift":N,"fletchers_kit":N}""",
        ["Events.Scheduler.FinishedEvents"] = """[{"Type":"Lava","Id":"lava_quest","EventFinishedCount":N,"FinishDateTime":N}]""",
    };

    /// <summary>
    /// xUnit builds a new instance for each number, so no case sees another's save.
    /// </summary>
    readonly DirectoryInfo _folder = Directory.CreateTempSubdirectory("fletch-test-");

    public void Dispose() => _folder.Delete(recursive: true);

    /// <summary>
    /// The last two are the largest 32-bit and 64-bit signed values, so the third overflows an int
    /// field.
    /// </summary>
    [Theory]
    [InlineData("-1")]
    [InlineData("2147483647")]
    [InlineData("9223372036854775807")]
    public void TheGameCanBePlayedWithAnyNumberInItsRecords(string number)
    {
        using (var game = new GameDriver(saveFolder: _folder.FullName).WithData().AtLevel(Level))
        {
            // Replace swaps every capital N, so no key or value in a record may contain one.
            foreach (var (key, record) in Records)
                game.App.Store.SetString(key, record.Replace("N", number));
        }
        // Recording starts before the second driver, so errors logged while it loads are caught
        // too.
        using var errors = new LogRecorder(LogLevel.Error);
        using var damaged = new GameDriver(saveFolder: _folder.FullName).Begun();
        var player = new SimulatedPlayer(damaged, new(1));
        // A timeout leaves the level at 30, which then fails the check for 31.
        while (Data.Meta.CurrentLevel.Value == Level && Time.RealNow < MaxSeconds)
            player.Act();
        Assert.Equal(Level + 1, Data.Meta.CurrentLevel.Value);
        // The player may also have cancelled a purchase.
        Assert.All(errors.Lines, static line => Assert.True(line.Contains("can't be read and begins anew") || line.Contains("OnPurchaseFailed"), line));
    }
}
