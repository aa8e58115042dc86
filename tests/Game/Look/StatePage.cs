using System.Numerics;
using Engine.Interface;
using Engine.Text;
using Look;

namespace GameTests.Look;

/// <summary>A page with the larger and more specialised components in all their states.</summary>
sealed class StatePage : UiComponent
{
    public StatePage()
    {
        Add(new Ground());
        AddButtons();
        AddProfile();
        AddRoadMap();
        AddRewards();
    }

    void AddButtons()
    {
        var waiting = new VideoButton("Watch") { Place = Place.At(296, 250, 200, 120) };
        (waiting.Ready.Active, waiting.Waiting.Active) = (false, true);
        var cooling = new VideoButton("Watch") { Place = Place.At(512, 250, 280, 120), Interactable = false, TimeLeft = { Text = "4m 12s" } };
        (cooling.Ready.Active, cooling.CoolingDown.Active) = (false, true);
        Add(new PlayButton("Play", "Level 47") { Place = Place.At(40, 40, 490, 180) },
            new PlayButton("Play", "Level 48") { Place = Place.At(550, 40, 490, 180), Style = ColorStyleType.Hard, Clock = { Active = true } },
            new VideoButton("Watch") { Place = Place.At(40, 250, 240, 120) }, waiting, cooling,
            new PillButton("900") { Icon = "coin", Style = ColorStyleType.Green, Place = Place.At(808, 250, 232, 120) });
    }

    void AddProfile() => Add(
        new Portrait("kingfisher", "laurel") { Place = Place.At(60, 420, Portrait.Size), Children = [new CornerDisc("pencil")] },
        new NameField { Text = "Wren", Place = Place.At(300, 410, 350, NameField.Height) },
        new NameField { Text = "W", Reason = "Too short", Place = Place.At(300, 540, 350, NameField.Height) },
        new Portrait("heron", "gilded") { Place = Place.At(690, 420, 150, 150), Alert = { Active = true } },
        new Portrait("puffin", "twine") { Place = Place.At(880, 420, 150, 150), Children = [new LockMark { Radius = 75 }] },
        new Tile("badges/night-owl") { Place = Place.At(40, 700, Tile.Size), Children = [new ChoiceMark { Radius = Tile.Radius }] },
        new Tile("badges/ember-walker") { Place = Place.At(316, 700, Tile.Size), Children = [new LockMark { Radius = Tile.Radius }] },
        new Tile { Place = Place.At(592, 700, Tile.Size) },
        new SquareButton("gear") { Place = Place.At(890, 620, SquareButton.Size) },
        new SquareButton("restart") { Place = Place.At(890, 750, SquareButton.Size), Interactable = false },
        new Gauge { Place = Place.At(870, 880, 170, Gauge.Height), FillAmount = 0.7f, Goal = 0.5f });

    void AddRoadMap()
    {
        var chosen = Block(47, LevelBlockPicture.Of(ColorStyleType.Normal), 300);
        chosen.Body.Transform.LocalScale = new(LevelBlock.ChosenScale);
        (chosen.Ring.Active, chosen.StarsPill.Active) = (true, false);
        var done = Block(46, LevelBlockPicture.Done, 70);
        done.Stars[2].Active = false;
        var locked = Block(48, LevelBlockPicture.Locked, 530);
        locked.StarsPill.Active = false;
        var hard = Block(49, LevelBlockPicture.Of(ColorStyleType.Hard), 710);
        hard.StarsPill.Active = false;
        hard.Add(new Tag("Hard") { ReversedStyle = ColorStyleType.Hard, Place = Place.Bottom(-23, 0, Tag.Height) });
        Add(done, chosen, locked, hard,
            new Gate { FillAmount = 0.8f, Price = { Text = "96/120" }, Place = Place.At(60, 1230, Gate.Size) },
            new WidgetButton("flame") { Value = { Text = "1d 4h" }, Alert = { Active = true }, Place = Place.At(890, 1000, WidgetButton.Size, WidgetButton.Size) },
            new WidgetButton("piggy-bank") { Value = { Text = "2,140" }, Place = Place.At(890, 1200, WidgetButton.Size, WidgetButton.Size) },
            new Pill { Place = Place.At(510, 1240, 0, 70), Children = [new Icon("coin", 50), new Text("Win 80 coins")] });

        static LevelBlock Block(int level, Picture picture, float x) => new()
        {
            Body = { Picture = picture },
            Number = { Text = $"{level}" },
            Place = Place.At(x, 1010, LevelBlockPicture.Side, LevelBlockPicture.Side),
        };
    }

    void AddRewards()
    {
        Add(new OfferCard
        {
            Place = Place.At(40, 1400, 1000, 300),
            Children =
            [
                new Title("Fletcher’s Kit") { Place = Place.At(48, 30, 560, 80), Align = Align.Left },
                new OfferTray { Place = Place.At(44, 120, 520, 140), Children = [new Row { Spacing = 40, Children = [new Icon("coin", 90), new Icon("magnet", 90), new Icon("hint", 90)] }] },
                new PillButton("$4.99") { Style = ColorStyleType.Green, Place = Place.At(684, 120, 276, 140) },
            ],
        });
        Vector2[][] arrows =
        [
            [new(0, 1), new(1, 1), new(1, 0)],
            [new(1, 1), new(0, 1), new(0, 0)],
            [new(0, 0), new(1, 0), new(1, 1)],
            [new(0, 1), new(0, 0), new(1, 0)],
            [new(0, 0), new(1, 0)],
            [new(1, 0), new(0, 0)],
        ];
        for (var i = 0; i < arrows.Length; i++)
        {
            var picture = new ArrowPicture(Birds.All[i], arrows[i]);
            Add(new Image { Picture = picture, Place = Place.At(40 + 170 * i, 1740, picture.Size * 0.75f) });
        }
    }
}
