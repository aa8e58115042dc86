using System.Numerics;
using DataStorage;
using Driver;
using Engine;
using Engine.Interface;
using Engine.Tasks;
using Infrastructure.Purchase;
using Kesh.Services;
using Kesh.Services.Ui;
using Look;
using UI.Components;

namespace GameTests.UI.Components;

public sealed class FlyTests : IDisposable
{
    readonly GameDriver _game = new GameDriver(1080, 1920).WithScreens();
    readonly PurchaseProcessor _processor = new();

    public FlyTests() => GlobalServiceContainer.Register(new PurchaseEffectsHandler(_processor));

    public void Dispose() => _game.Dispose();

    [Fact]
    public void TheCounterCountsWhileTheCoinsLand()
    {
        Data.Meta.GoldAmount.Value = 100;
        var (number, flight) = ShowCounter();
        var finalBurst = flight.Object.Find<FlyingBarbs>()!.Particles;
        // Coins must also fly while the game is paused.
        Time.Scale = 0;
        BuyCoins(900);
        var (seen, widths) = (new List<string>(), new List<float>());
        Assert.True(_game.RunUntil(() =>
        {
            if (seen.LastOrDefault() != number.Text)
            {
                seen.Add(number.Text);
                widths.Add(MathF.Round(number.PreferredSize.X));
            }
            return finalBurst.Count > 0;
        }, atMostSeconds: 2));
        // Ten coins fly. The first nine bring 100 each. The last one lands during the final burst, when all 900 are counted.
        Assert.Equal(["100", "200", "300", "400", "500", "600", "700", "800", "900", "1\u00a0000"], seen);
        // The digits must not jitter while the number changes. Before and afterwards, it has its usual width.
        Assert.Single(widths[1..^1].Distinct());
    }

    [Theory]
    [InlineData(100)]
    // The player spends more than has landed.
    [InlineData(-850)]
    public void AChangeWhileCoinsFlyDoesNotMakeThemCountBackwards(int change)
    {
        var number = ShowCounter().Number;
        BuyCoins(900);
        _game.Run(0.8f);
        if (change > 0)
            BuyCoins(change);
        else
            Data.Meta.GoldAmount.Value += change;
        var seen = new List<int>();
        _game.RunUntil(() =>
        {
            seen.Add(int.Parse(number.Text.Replace("\u00a0", "")));
            return false;
        }, atMostSeconds: 2);
        Assert.Equal(seen.Order(), seen);
        Assert.Equal(900 + change, seen[^1]);
    }

    [Fact]
    public void HiddenCoinsDoNotBlockTheNextOnes()
    {
        var (number, flight) = ShowCounter();
        using var warnings = new LogRecorder(LogLevel.Warning);
        BuyCoins(900);
        _game.Run(0.8f);
        // The coins are still flying, and others can't start until they have landed.
        flight.FlyAsync(3, Vector2.Zero, null).Forget();
        Assert.Equal(["UIParticlesFlyElement(UIParticlesFlyElement): Attempting to launch new particles! wait for the previous ones to finish"], warnings.Lines);
        flight.Active = false;
        Assert.Equal("900", number.Text);
        flight.Active = true;
        BuyCoins(900);
        _game.Run(2);
        Assert.Equal(("1\u00a0800", 1), (number.Text, warnings.Lines.Length));
    }

    [Fact]
    public void CoinsFlyOnlyOnTheTopmostScreen()
    {
        var (lower, upper) = (ShowCounter().Number, ShowCounter().Number);
        BuyCoins(900);
        // The lower counter changes at once, and the upper one as its coins land.
        Assert.Equal(("900", "0"), (lower.Text, upper.Text));
    }

    [Fact]
    public void AllPooledCoinsArriveAndCanBeCancelled()
    {
        var (from, to) = (new Vector3(100, 100, 0), new Vector3(800, 900, 0));
        _game.App.Catalogue.RegisterTemplate("Effects/Coin.prefab", () => new Area { With = [new PoolItemDefault()], Children = [new Icon("coin", 80)] });
        var arrivals = new List<double>();
        var start = Time.Now;
        new FlyingMoney("Effects/Coin.prefab", "OnAddedCoin", coinsCount: 3, from, to).StartFly(() => arrivals.Add(Time.Now - start));
        // The coins start 0.1 seconds after one another.
        _game.Run(0.15f);
        Assert.Equal(2, Coins().Count);
        // The first one is at its random place by now.
        Assert.InRange(Vector2.Distance(GameDriver.MiddleOf(Coins()[0]), new(from.X, from.Y)), 5, 160);
        var lastSeen = Vector2.Zero;
        Assert.True(_game.RunUntil(() =>
        {
            if (Coins() is [.., var coin])
                lastSeen = GameDriver.MiddleOf(coin);
            return arrivals.Count > 0;
        }, atMostSeconds: 3));
        // The coin was last seen a frame before its arrival.
        Assert.InRange(Vector2.Distance(lastSeen, new(to.X, to.Y)), 0, 40);
        // The last coin starts after 0.2 seconds, and takes 0.1 to its place around the start and 1.4 from there.
        Assert.InRange(arrivals[0], 1.7, 1.85);
        Assert.Empty(Coins());

        var stopped = new FlyingMoney("Effects/Coin.prefab", soundOnSpawn: "", coinsCount: 3, from, to);
        stopped.StartFly(() => arrivals.Add(0));
        _game.Run(0.15f);
        stopped.Destroy();
        Assert.Empty(Coins());
        _game.Run(2);
        Assert.Single(arrivals);
        Assert.Equal(0, _game.App.Tweens.Count);

        List<PoolItemDefault> Coins() => Service.UI.Canvas.Object.FindAll<PoolItemDefault>();
    }

    (Label Number, UIParticlesFlyElement Flight) ShowCounter()
    {
        var counter = new CoinsCounterComponent { Place = Place.At(60, 80, 300, CounterPill.Height) };
        var flight = new UIParticlesFlyElement(counter);
        _game.Show(new Area { Children = [counter, flight] });
        return (((CounterPill)counter.Button).Number, flight);
    }

    void BuyCoins(int amount) => _processor.ProcessLocalPurchase(new() { Rewards = [new() { Type = RewardType.Coins, Amount = amount }] });
}
