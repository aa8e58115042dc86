using Driver;
using Engine;
using Kesh.Services;
using Kesh.Store.Purchases;
using Newtonsoft.Json.Linq;
using PelkoKitWrapper.StandIn;
using Services;

namespace GameTests.Store;

public sealed class PurchaseAnalyticsTests : IDisposable
{
    readonly GameDriver _game = new GameDriver().WithScreens();
    readonly List<string> _events = [];

    public PurchaseAnalyticsTests() => LocalPublisher.Current.Events.Written += Note;

    static string Price => $$"""{"price":{{JObject.Parse(App.Current.Content.ReadText("shop/prices.json"))["gold_handful"]}},"currency":"USD"}""";

    public void Dispose() => _game.Dispose();

    /// <param name="result">
    /// The event and its numbers: who opened the store, which is unknown here, then the <see
    /// cref="PurchaseAnalytics.IapResultType"/>, and 1 for a purchase that was completed after it had failed.
    /// </param>
    [Theory]
    [InlineData(Conduct.AtOnce, "iap_result 0 1 0", "completed")]
    [InlineData(Conduct.Cancelled, "iap_result 0 0 0", "failed")]
    [InlineData(Conduct.Unavailable, "iap_result 0 2 0", "failed")]
    [InlineData(Conduct.Failing, "iap_result 0 3 0", "failed")]
    [InlineData(Conduct.AfterFail, "iap_result 0 1 1", "failed completed")]
    public void EachPurchaseIsReportedWithItsResult(Conduct conduct, string result, string statuses)
    {
        LocalServiceContainer.Register(new PurchaseAnalytics());
        Buy(conduct);
        Assert.Equal($"iap_attempt 0 0 0 {Price}", _events[0]);
        Assert.Equal($"{result} {Price}", _events.Last(static line => line.StartsWith("iap_result")));
        Assert.Equal(statuses, string.Join(' ', _events.Where(static line => !line.StartsWith("iap"))));
    }

    [Fact]
    public void APurchaseCompletedBeforeTheSceneIsReportedLater()
    {
        Buy(Conduct.AtOnce);
        Assert.Empty(_events);
        LocalServiceContainer.Register(new PurchaseAnalytics());
        ServiceLocator.PurchaseService.ServicesReady();
        _game.Run(0.1f);
        // These are the result and the status.
        Assert.Equal(2, _events.Count);
    }

    void Buy(Conduct conduct)
    {
        _game.Run(0.1f);
        LocalPublisher.Current.Shop.Conduct = conduct;
        Assert.True(ServiceLocator.PurchaseService.PurchaseProduct("gold_handful", null));
        // A late answer of the store comes after 10 seconds.
        _game.Run(12);
    }

    /// <summary>
    /// Keeps the reports about purchases: those named "iap..." with their numbers, and the status of each purchase.
    /// </summary>
    void Note(string line)
    {
        var entry = JObject.Parse(line);
        var name = entry.Value<string>("event")!;
        if (name.StartsWith("iap"))
            _events.Add($"{name} {entry["param1"]} {entry["param2"]} {entry["param3"]} {entry["extra2"]}");
        else if (name == "purchase_status")
            _events.Add(JObject.Parse(entry.Value<string>("extra1")!).Value<string>("status")!);
    }
}
