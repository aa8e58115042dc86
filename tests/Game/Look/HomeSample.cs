using Engine.Interface;
using Look;

namespace GameTests.Look;

/// <summary>A sample screen built only from the game's standard components.</summary>
sealed class HomeSample : UiComponent
{
    public HomeSample() => Add(
        new Lake { Children = [new Area { Place = Place.Column(), Children = [Header(), RoadMap(), .. Widgets()] }] },
        new Area { Place = Place.Bottom(90, 1080, 200), Children = PlayRow() });

    static Area Header() => new()
    {
        Place = Place.TopBar(110, 52),
        Children =
        [
            new Portrait("kingfisher", "gilded") { Place = Place.At(52, 14, 100, 100), Alert = { Active = true } },
            new CounterPill("heart") { Place = Place.At(210, 31, 240, CounterPill.Height), Number = { Text = "5" }, Plus = { Active = false } },
            new CounterPill("coin") { Place = Place.At(496, 31, 386, CounterPill.Height), Number = { Text = "1,250" } },
            new SquareButton("gear") { Place = Place.At(928, 8, SquareButton.Size) },
        ],
    };

    static Area RoadMap()
    {
        var current = Level(47, ColorStyleType.Normal, 540);
        (current.Ring.Active, current.Body.Transform.LocalScale) = (true, new(LevelBlock.ChosenScale));
        var hard = Level(49, ColorStyleType.Hard, 0);
        hard.Add(new Tag("Hard") { ReversedStyle = ColorStyleType.Hard, Place = Place.Bottom(-23, 0, Tag.Height) });
        var locked = Level(48, null, 338);
        locked.Body.Picture = LevelBlockPicture.Locked;
        return new()
        {
            Place = Place.Bottom(356, 500, 1340),
            Children =
            [
                new Rail { Place = Place.Top(0, Rail.Width, 540) },
                new Rail { Place = Place.Top(540, Rail.Width, 800), IsDone = true },
                hard,
                new Gate { Place = Place.Top(214, Gate.Size), FillAmount = 0.98f, Price = { Text = "118/120" } },
                locked, current, Level(46, null, 820, stars: 3), Level(45, null, 1048, stars: 2),
            ],
        };
    }

    static LevelBlock Level(int number, ColorStyleType? style, float y, int stars = 0)
    {
        var block = new LevelBlock { Number = { Text = $"{number}" }, Place = Place.Top(y, LevelBlockPicture.Side, LevelBlockPicture.Side) };
        if (style is { } colors)
            block.Body.Picture = LevelBlockPicture.Of(colors);
        block.StarsPill.Active = stars > 0;
        for (var i = 0; i < block.Stars.Count; i++)
            block.Stars[i].Active = i < stars;
        return block;
    }

    static IEnumerable<WidgetButton> Widgets() =>
    [
        new("flame") { Place = Place.At(52, 700, WidgetButton.Size, WidgetButton.Size), Value = { Text = "1d 4h" }, Alert = { Active = true } },
        new("streak") { Place = Place.At(52, 950, WidgetButton.Size, WidgetButton.Size), Value = { Text = "6 wins" } },
        new("piggy-bank") { Place = Place.At(880, 700, WidgetButton.Size, WidgetButton.Size), Value = { Text = "2,140" } },
        new("gift") { Place = Place.At(880, 950, WidgetButton.Size, WidgetButton.Size), Value = { Text = "Free" }, Alert = { Active = true } },
    ];

    static UiComponent[] PlayRow() =>
    [
        Shortcut("store", "Store", 48),
        new PlayButton("Play", "Level 47") { Place = Place.Top(0, PillButton.Large) },
        Shortcut("no-ads", "No ads", 882),
    ];

    static Card Shortcut(string icon, string name, float x) => new()
    {
        Place = Place.At(x, 4, 150, 150),
        Radius = 52,
        Children = [new Icon(icon, 100), new Caption(name) { Place = Place.Bottom(-54, 200, 40) }],
    };
}
