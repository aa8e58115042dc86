using DataStorage;
using Driver;
using Engine.Interface;
using GameTests.Look;
using Look;
using PelkoKitWrapper.StandIn;
using Services;
using UI.Components;

namespace GameTests.UI.Components;

/// <summary>Saves pictures of the game's widgets in their states to out/look/widgets, for people to look at.</summary>
public sealed class WidgetPictureTests : IDisposable
{
    readonly GameDriver _game = new GameDriver(1080, 1920).WithScreens();
    readonly UiComponent _page = new Area();

    public void Dispose() => _game.Dispose();

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void EveryWidgetIsReadable(bool isDark)
    {
        Theme.Set(isDark);
        _page.Add(new Ground());
        _game.Show(_page);
        Data.Meta.GoldAmount.Value = 1250;
        AddCounters();
        AddButtons();
        AddTimes();
        AddBars();
        AddPages();
        ShowTooltips();
        var header = _page.Object.Find<HeaderPanelComponent>()!;
        var coins = new UIParticlesFlyElement(header.Object.Find<CoinsCounterComponent>()!);
        _page.Add(coins);
        Data.Meta.GoldAmount.Value += 300;
        coins.OnCoinsEffectRequested();
        // Some coins have landed by then, and others are still flying.
        _game.Run(0.62f);

        using var shot = _game.Shot();
        shot.Save($"look/widgets {(isDark ? "dark" : "light")}");
        Contrast.AssertReadable(_page);
    }

    void AddCounters()
    {
        _page.Add(new HeaderPanelComponent());
        _game.Step();
        Data.Meta.HeartsAmount.Value = 3;
        Data.Meta.LastHeartsAddTime.Value = _game.Clock.Now.AddMinutes(-7);
        Stopped(new HeartsCounterComponent { Place = Place.At(60, 220, 290, CounterPill.Height) });
        ServiceLocator.Hearts.AddInfinityHeartsDuration(TimeSpan.FromMinutes(25));
        Stopped(new HeartsCounterComponent { Place = Place.At(400, 220, 260, CounterPill.Height) });
        Data.Meta.RoadMapData.LoadWonLevels(upTo: 7);
        Stopped(new StarsCounterComponent { Place = Place.At(710, 220, 220, CounterPill.Height) });
        Data.Meta.InfiniteHeartsExpireDate.Value = default;
    }

    void AddButtons()
    {
        // The first button is ready, the second one is cooling down, and the third one waits for an advertisement.
        AddVideoButton(40, "shop_reward");
        Data.Meta.LastRewardedShownTime.Value = _game.Clock.Now.AddMinutes(-1);
        AddVideoButton(380, "ad_rewarded_get_heart");
        Data.Meta.LastRewardedShownTime.Value = default;
        LocalPublisher.Current.Advertisements.Conduct = Conduct.Unavailable;
        AddVideoButton(720, "shop_reward");

        var gold = new GoldButton { Place = Place.At(40, 490, 235, 120) };
        var heart = new HeartButton { Place = Place.At(295, 490, 235, 120) };
        gold.Init(900, "", null);
        heart.Init(1, "", null);
        var (save, saved) = (NewSaveButton(550), NewSaveButton(805));
        saved.SetState(false);
        _page.Add(gold, heart, save, saved);

        void AddVideoButton(float x, string placement)
        {
            var button = new AdRewardButton("Watch") { Place = Place.At(x, 330, 320, 130) };
            _page.Add(button);
            button.Init();
            button.Setup(placement, null);
            _game.Step();
            // Ends its updates, so that it keeps its state when the conditions change for the next button.
            button.DeInit();
        }

        static DynamicButton NewSaveButton(float x) => new(new("Save"), new("Saved")) { Place = Place.At(x, 490, 235, 120) };
    }

    void AddTimes()
    {
        Image[] hands = [Hand(10, 44), Hand(8, 66), Hand(4, 74)];
        var number = new Number();
        var timer = new SimpleTimerElement(number) { Place = Place.At(60, 650, 200, 110) };
        _page.Add(timer, new LevelTimerElement(new Number()) { Place = Place.At(290, 650, 330, 110) },
            new Card
            {
                Radius = 90,
                Place = Place.At(700, 640, 180, 180),
                Children = [.. hands, new AnalogClock { HoursArrow = hands[0], MinutesArrow = hands[1], SecondsArrow = hands[2], TimeScale = 16000, Accuracy = 0 }],
            },
            new UILineRenderer { Place = Place.At(920, 650, 120, 160), Color = Theme.Accent.Now, Thickness = 22, Distance = -20, CornerRadius = 34, Points = [new(14, 10), new(14, 80), new(100, 80), new(100, 150)] });
        timer.SetTimerValue(TimeSpan.FromSeconds(42));
        Data.Gameplay.Core.TimeLeft.Value = TimeSpan.FromSeconds(65);

        static Image Hand(float width, float length) => new()
        {
            Place = Place.Centre(width, length, y: -length / 2).HeldAt(0.5f, 0),
            Color = Theme.Text2.Now,
        };
    }

    void AddBars()
    {
        var gauge = new Gauge { Place = Place.At(40, 860, 470, Gauge.Height) };
        var label = new Text { Place = Place.At(520, 860, 100, Gauge.Height) };
        new ChainedProgressBarComponent(new ProgressBarImageFillComponent(gauge), new ProgressBarLabelComponent(label) { Format = "{0:F0} %" }).SetProgress(0.456f);
        var bar = new RectProgressBar { Place = Place.At(650, 860, 390, Gauge.Height), Fill = new Gauge { Goal = 0.7f } };
        bar.Report(0.82f);
        _page.Add(gauge, label, bar);
    }

    void AddPages()
    {
        var pages = new PagedScroll
        {
            Place = Place.At(60, 1330, 960, 300),
            ContentSpacing = 20,
            PageSize = 460,
            Content = new Area { Place = Place.Left(0, 1900, 300), Children = [.. Enumerable.Range(0, 4).Select(Page)] },
        };
        var dots = new ScrollPointsController(pages) { Place = Place.At(60, 1660, 960, 40), PointsContainer = new Row { Place = Place.Centre(300, 40) } };
        // Two of the four pages are visible at a time, so there are three positions.
        for (var i = 0; i < 3; i++)
            dots.CreatePoint(i, columnSize: 960, nextPosition: new(960, 0));
        dots.Init();
        _page.Add(pages, dots);
        _game.Step();
        pages.ScrollToPage(1, withAnimation: true);

        static Card Page(int index) => new() { Place = Place.At(480 * index, 0, 460, 300), Children = [new Heading($"Page {index + 1}")] };
    }

    void ShowTooltips()
    {
        TooltipText locked = new() { Active = true };
        TooltipDoubleText lines = new() { Active = true };
        TooltipButton button = new() { Place = Place.At(780, 1140, 260, 110) };
        Portrait owl = new("owl") { Place = Place.At(40, 1120, 150, 150) }, heron = new("heron") { Place = Place.At(475, 1120, 150, 150) };
        _page.Add(owl, heron, button, locked, lines);
        locked.Setup(owl.Transform, "Level 60");
        lines.Setup(heron.Transform, "Heron", "comes with an offer");
        button.SetText("Take it");
    }

    /// <summary>Adds a widget that no longer updates, so that it keeps its current state.</summary>
    void Stopped(UiComponent widget)
    {
        _page.Add(widget);
        _game.Step();
        widget.Enabled = false;
    }
}
