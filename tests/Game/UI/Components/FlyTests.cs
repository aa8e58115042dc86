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

    public void Dispose() => _game.Dispose();

    [Fact]
    public void TheCounterCountsWhileTheCoinsLand()
    {
        var processor = new PurchaseProcessor();
        GlobalServiceContainer.Register(new PurchaseEffectsHandler(processor));
        Data.Meta.GoldAmount.Value = 100;
        var counter = new CoinsCounterComponent { Place = Place.At(60, 80, 300, CounterPill.Height) };
        var element = new UIParticlesFlyElement(counter);
        _game.Show(new Area { Children = [counter, element] });
        var (burst, number) = (element.Object.Find<FlyingBarbs>()!.Particles, (counter.Button as CounterPill)!.Number);

        // Coins must also fly while the game is paused.
        Time.Scale = 0;
        Buy();
        var (seen, widths) = (new List<string>(), new List<float>());
        Assert.True(_game.RunUntil(() =>
        {
            if (seen.LastOrDefault() != number.Text)
            {
                seen.Add(number.Text);
                widths.Add(MathF.Round(number.PreferredSize.X));
            }
            return burst.Count > 0;
        }, atMostSeconds: 2));
        // The burst on the counter follows when it has reached the new amount. Nine coins count 100 each, and the tenth lands
        // during the burst.
        Assert.Equal(["100", "200", "300", "400", "500", "600", "700", "800", "900", "1\u00a0000"], seen);
        // The digits must not jitter while the number changes. Before and afterwards, it has its usual width.
        Assert.Single(widths[1..^1].Distinct());
        _game.Run(1);

        // Only one burst runs at a time. If it is hidden on the way, the next one must start anyway.
        using var warnings = new LogRecorder(LogLevel.Warning);
        Buy();
        _game.Run(0.8f);
        element.FlyAsync(3, Vector2.Zero, null).Forget();
        Assert.Equal(["UIParticlesFlyElement(UIParticlesFlyElement): Attempting to launch new particles! wait for the previous ones to finish"], warnings.Lines);
        element.Active = false;
        Assert.Equal("1\u00a0900", number.Text);
        element.Active = true;
        Buy();
        _game.Run(2);
        Assert.Equal(("2\u00a0800", 1), (number.Text, warnings.Lines.Length));

        void Buy() => processor.ProcessLocalPurchase(new() { Rewards = [new() { Type = RewardType.Coins, Amount = 900 }] });
    }

    [Fact]
    public void CoinsFlyOnlyOnTheTopmostScreen()
    {
        var processor = new PurchaseProcessor();
        GlobalServiceContainer.Register(new PurchaseEffectsHandler(processor));
        CounterPill[] numbers = [Number(), Number()];
        processor.ProcessLocalPurchase(new() { Rewards = [new() { Type = RewardType.Coins, Amount = 900 }] });
        // The lower counter changes at once, and the upper one as its coins land.
        Assert.Equal(["900", "0"], numbers.Select(static pill => pill.Number.Text));

        CounterPill Number()
        {
            var counter = new CoinsCounterComponent { Place = Place.At(60, 80, 300, CounterPill.Height) };
            _game.Show(new Area { Children = [counter, new UIParticlesFlyElement(counter)] });
            return (CounterPill)counter.Button;
        }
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
}
