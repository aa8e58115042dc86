using DataStorage;
using Driver;
using Engine;
using Engine.Interface;
using Look;
using Services;
using UI;
using UI.Components;

namespace GameTests.UI.Components;

/// <summary>Tests the counters of a player who can have 5 hearts and gets another one every 20 minutes.</summary>
public sealed class CounterTests : IDisposable
{
    readonly GameDriver _game = new GameDriver().WithScreens();

    public CounterTests() => Data.Configs.Heart.Change("""{"MaxHeartsCount": 5, "RechargeHeartTimeMinutes": 20}""");

    public void Dispose() => _game.Dispose();

    [Fact]
    public void TheHeartsCounterShowsTheTimeOfTheNextOrOfUnlimitedHearts()
    {
        SetHearts(count: 5);
        var counter = _game.Show(new HeartsCounterComponent { Place = Place.Centre(300, 64) });
        Assert.Equal("5", Seen(counter));
        Assert.Null(_game.ScreenOpenedBy(counter.Button.Click));

        ServiceLocator.Hearts.SpendHeart();
        Assert.Equal("4 20:00 plus", Seen(counter));
        _game.Clock.Now += TimeSpan.FromMinutes(15.5);
        // The frame takes a moment too, so a little less than 4:30 is left.
        _game.Step();
        Assert.Equal("4 04:29 plus", Seen(counter));
        Assert.Equal(ScreenNames.BuyHeartPopup, _game.ScreenOpenedBy(counter.Button.Click));

        ServiceLocator.Hearts.AddInfinityHeartsDuration(TimeSpan.FromMinutes(65));
        Assert.Equal("1:05:00", Seen(counter));
        SetHearts(count: 2);
        _game.Clock.Now += TimeSpan.FromMinutes(65);
        Data.Meta.LastHeartsAddTime.Value = _game.Clock.Now.AddMinutes(-19);
        _game.Step();
        Assert.Equal("2 00:59 plus", Seen(counter));

        // The next heart is already due, but the service adds it only at its next update, within a second.
        _game.Clock.Now += TimeSpan.FromMinutes(2);
        _game.Step();
        Assert.Equal("2 00:00 plus", Seen(counter));
        _game.Run(1.1f);
        Assert.StartsWith("3 ", Seen(counter));

        counter.Active = false;
        SetHearts(count: 1);
        counter.Active = true;
        Assert.StartsWith("1 ", Seen(counter));
        // The counter must not be redrawn in a frame in which the time stays the same.
        _game.Run(0.5f);
        _game.Shot().Dispose();
        _game.Step(0.001f);
        Assert.False(Redrawing.IsDue);
    }

    [Fact]
    public void CountersWithoutAValueAreHidden()
    {
        Data.Configs.Heart.InitWithRemote("""{"EnableHearts": false}""");
        Data.Configs.RoadMap.InitWithRemote("""{"Enable": false}""");
        var hearts = _game.Show(new HeartsCounterComponent());
        var stars = _game.Show(new StarsCounterComponent());
        Assert.Equal((false, false), (hearts.Active, stars.Active));
        // The counter hides itself again, and no longer follows changes.
        hearts.Active = true;
        Data.Meta.HeartsAmount.Value = 3;
        Assert.Equal((false, ""), (hearts.Active, hearts.Object.FindAll<Label>(inactiveToo: true)[0].Text));
    }

    [Fact]
    public void TheHeaderShowsTheGoldAsItChanges()
    {
        Data.Meta.GoldAmount.Value = 25;
        var header = _game.Show(new HeaderPanelComponent());
        header.Setup(showCoins: true, showHearts: false, showSettings: false);
        var counter = Assert.Single(header.Object.FindAll<BaseCounterComponent>());
        Assert.Equal("25 plus", Seen(counter));
        Data.Meta.GoldAmount.Value = 40;
        Assert.Equal("40 plus", Seen(counter));
        Assert.Equal(ScreenNames.StoreScreen, _game.ScreenOpenedBy(() => _game.Click(counter)));
        ((CoinsCounterComponent)counter).SetAddButtonEnabled(false);
        Assert.Null(_game.ScreenOpenedBy(() => _game.Click(counter)));

        header.DeInit();
        Data.Meta.GoldAmount.Value = 7;
        Assert.Empty(header.Object.FindAll<BaseCounterComponent>());
        // Init shows all parts of the header, so the hearts too.
        header.Init();
        Assert.Equal((2, "7 plus"), (header.Object.FindAll<BaseCounterComponent>().Count, Seen(counter)));
        Assert.Equal("x7 plus", Seen(_game.Show(new CoinsCounterComponent { Format = "x{0}" })));
    }

    static void SetHearts(int count) => Data.Meta.HeartsAmount.Value = count;

    /// <summary>Returns the counter's texts, followed by "plus" if it has the button for more.</summary>
    static string Seen(UiComponent counter)
    {
        var words = counter.Object.FindAll<Label>().Select(label => label.Text);
        return string.Join(' ', counter.Object.Find<Disc>() == null ? words : words.Append("plus"));
    }
}
