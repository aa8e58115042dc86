using Engine.Interface;
using Engine.Text;
using Look;

namespace GameTests.Look;

/// <summary>A page with buttons in all styles, normal and pressed, and all other controls.</summary>
sealed class ComponentPage : UiComponent
{
    static readonly (ColorStyleType Style, string Text)[] Styles =
    [
        (ColorStyleType.Normal, "Play"), (ColorStyleType.Blue, "Watch"), (ColorStyleType.Green, "Buy"), (ColorStyleType.Hard, "Play"),
        (ColorStyleType.SuperHard, "Play"), (ColorStyleType.Replay, "Replay"), (ColorStyleType.Disable, "Play"),
    ];

    readonly List<Button> _pressed = [];

    public ComponentPage()
    {
        Add(new Ground(),
            new Heading("Buttons") { Place = Place.At(56, 40, 300, 60), Align = Align.Left },
            Named("released", 450, 78), Named("pressed", 710, 78), Named("booster slot", 960, 78));
        for (var i = 0; i < Styles.Length; i++)
        {
            var (y, (style, text)) = (112 + 126 * i, Styles[i]);
            Add(new Body(style.ToString()) { Place = Place.At(60, y, 250, 100), Align = Align.Left, Tone = Tone.Text2 },
                new PillButton(text) { Place = Place.At(330, y, 240, 108), Style = style },
                Pressed(new PillButton(text) { Place = Place.At(590, y, 240, 108), Style = style }));
        }
        AddSlots();
        AddControls();
    }

    protected override void OnStarted() => _pressed.ForEach(static button => button.OnPointerDown(default));

    void AddSlots()
    {
        var names = new[] { "stock", "selected", "buy", "dimmed" };
        var icons = new[] { "magnet", "hammer", "guidelines", "hint" };
        var slots = Array.ConvertAll(icons, static icon => new BoosterSlot { Icon = { Picture = Pictures.Icon(icon) } });
        for (var i = 0; i < slots.Length; i++)
        {
            slots[i].Place = Place.At(874, 112 + 222 * i, BoosterSlot.Size);
            slots[i].Count.Text = $"{3 * i + 3}";
            Add(slots[i]);
        }
        slots[1].Ring.Active = true;
        (slots[2].CountMark.Active, slots[2].BuyMark.Active) = (false, true);
        slots[3].Object.Add(new CanvasGroup { Alpha = 0.38f });
    }

    void AddControls()
    {
        Add(new Heading("Controls") { Place = Place.At(56, 1012, 300, 60), Align = Align.Left },
            new CounterPill("coin") { Place = Place.At(66, 1102, 300, CounterPill.Height), Number = { Text = "1,250" } },
            new CounterPill("heart") { Place = Place.At(406, 1102, 240, CounterPill.Height), Number = { Text = "24:10" }, Plus = { Active = false } },
            new Switch { Place = Place.At(690, 1096, Switch.Size), IsOn = true },
            new Switch { Place = Place.At(846, 1096, Switch.Size) },
            new Tabs(new("Birds"), new("Frames")) { Place = Place.At(56, 1216, 590, Tabs.Height) },
            new Bubble("Reach level 60") { Place = Place.At(690, 1220, 334, Bubble.Height), Children = [new BubblePointer()] },
            new Gauge { Place = Place.At(56, 1370, 590, Gauge.Height), FillAmount = 0.65f },
            new Row { Place = Place.At(690, 1364, 250, 68), Children = [new Star(64), new Star(64), new Star(64) { IsLit = false }] },
            new PageDot { Place = Place.At(994, 1386, PageDot.Size, PageDot.Size) },
            new PageDot { Place = Place.At(1024, 1386, PageDot.Size, PageDot.Size), Color = Theme.Text.Now.WithAlpha(PageDot.OtherOpacity), Transform = { LocalScale = new(PageDot.OtherScale) } });
        Add(new Card
        {
            Place = Place.At(56, 1474, 280, 150),
            Style = ColorStyleType.Normal,
            Children = [new Number("×12") { FontSize = 84, Place = Place.TopBar(70, 20) }, new Gauge { Place = Place.BottomBar(20, 24, sides: 28), FillAmount = 0.67f }],
        },
            new Card { Place = Place.At(366, 1474, 280, 150), Children = [new Text("Card")] },
            new Portrait("owl") { Place = Place.At(690, 1474, 150, 150) },
            new Portrait("robin") { Place = Place.At(866, 1474, 150, 150), Children = [new ChoiceMark { Radius = 75 }] },
            Named("combo", 196, 1652), Named("card", 506, 1652), Named("choice", 765, 1652), Named("selected", 941, 1652),
            new TitleRibbon("Title") { Place = Place.At(60, 1700, 440, 112) },
            new SquareButton("close") { Place = Place.At(560, 1714, 86, 86) },
            new Tag("Hard") { Place = Place.At(690, 1724, 0, 60) },
            new Tag("Super hard") { Place = Place.At(820, 1724, 0, 60), Style = ColorStyleType.SuperHard });
    }

    static Caption Named(string name, float x, float y) => new(name) { Place = Place.At(x - 130, y - 25, 260, 50) };

    Button Pressed(Button button)
    {
        _pressed.Add(button);
        return button;
    }
}
