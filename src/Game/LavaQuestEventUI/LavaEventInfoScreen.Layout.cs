using Engine.Interface;
using LavaQuestEventUI.Components;
using LavaQuestEventUI.Components.EventInformation;
using Look;
using UI.Components;
using UI.Store;

namespace LavaQuestEventUI;

partial class LavaEventInfoScreen
{
    const float RulesSpacing = 28, WideSides = 30, BirdRadius = 70, NumberSize = 54, PillHeight = 54;

    /// <summary>The birds around the player's, from back to front.</summary>
    static readonly (string Bird, float X, float Y, float Radius)[] Flock =
    [
        ("blue-tit", 120, 112, 40), ("heron", 224, 92, 42), ("magpie", 330, 78, 44), ("jay", 670, 78, 44), ("bullfinch", 776, 92, 42), ("woodpecker", 880, 112, 40),
        ("hoopoe", 66, 220, 50), ("robin", 176, 206, 56), ("mallard", 300, 192, 62), ("flamingo", 700, 192, 62), ("puffin", 824, 206, 56), ("swan", 934, 220, 50),
    ];

    readonly Text _playersCountLabel = new Heading(), _levelsLabel = new Heading(), _rewardLabel = new Heading();
    readonly UiComponent _river = new LavaRiver(), _rulesArea;
    readonly RuleComponent[] _rules;
    readonly Button _closeButton;

    public LavaEventInfoScreen()
    {
        _rules = [NewBirdsRule(), NewLevelsRule(), NewPrizeRule()];
        Object.Add(new LavaScreenFade());
        Object.Add(new WindowShape(Arrange));
        Add(new LavaGround
        {
            TakesRays = true,
            Children =
            [
                _river,
                new LavaHeader { Line = [new Text { Key = "Lava.Rules", Tone = Tone.Text2 }] },
                _rulesArea = new Area { Children = _rules },
                _closeButton = new PillButton { Key = "Lava.GotIt", Place = Place.Bottom(66, 720, 164), TakesEscape = true, TakesEnter = true, With = [new BannerRoom(rise: 44)] },
            ],
        });
    }

    /// <summary>Arranges the rules below one another, or side by side in a wide window.</summary>
    void Arrange(bool isWide)
    {
        _river.Active = isWide;
        var size = RuleComponent.Size;
        var rowHeight = size.Y + RulesSpacing;
        var wideRoom = WindowShape.StageWidth - 2 * WideSides;
        _rulesArea.Place = isWide ? Place.Column(wideRoom) : Place.Centre(size.X, _rules.Length * rowHeight - RulesSpacing, y: -48);
        for (var i = 0; i < _rules.Length; i++)
        {
            _rules[i].Place = isWide ? Place.Part(i, _rules.Length) : Place.Top(i * rowHeight, size);
            _rules[i].Arrange(isWide, wideRoom / _rules.Length);
        }
    }

    RuleComponent NewBirdsRule() => new(
        _playersCountLabel,
        background: [new LavaPool(streaks: [(35, 39, 157), (417, 24, 115), (818, 33, 144)]), new LavaBank { Place = Place.Fill(left: -65, top: 214, right: -65) }],
        illustration:
        [
            .. Flock.Select(static place => BirdDisc.Of(place.Bird, place.X, place.Y, place.Radius)),
            NewPlayer(500, 162, 112),
            new YouPill(PillHeight) { Place = Place.Top(246, Pill.FittingWidth, PillHeight) },
        ]);

    RuleComponent NewLevelsRule()
    {
        // The wakes are placed from the middle of the illustration, with y up; everything else from its upper left corner.
        var wakes = new JumpWakes();
        wakes.Show(new(-306, 8, 0), new(-4, 12, 0), height: 72, width: 2 * BirdRadius);
        wakes.Show(new(12, 18, 0), new(314, 28, 0), height: 72, width: 2 * BirdRadius, share: 0.4f);
        return new(
            _levelsLabel,
            background: [new LavaPool(streaks: [(57, 69, 135), (329, 300, 132), (848, 69, 114), (638, 290, 125)])],
            illustration:
            [
                NewStone(180, 222, StoneState.Done, new Heading("1") { FontSize = NumberSize }),
                NewStone(500, 212, StoneState.Done, new Heading("2") { FontSize = NumberSize }),
                NewStone(820, 202, StoneState.Current, new Heading("3") { FontSize = NumberSize }),
                wakes,
                NewPlayer(668, 86, BirdRadius),
            ]);
    }

    RuleComponent NewPrizeRule() => new(
        _rewardLabel,
        background: [new LavaPool(streaks: [(35, 39, 97), (638, 300, 75), (245, 39, 98), (867, 39, 94)])],
        illustration:
        [
            new LavaSun { Place = BirdDisc.PlaceAt(500, 178, 108) },
            NewStone(170, 218, StoneState.Ahead),
            NewStone(830, 218, StoneState.Ahead),
            new Area { Place = Place.At(500, 216, 0, 0), Transform = { LocalScale = new(1.1f) }, Children = [NewStone(0, 0, StoneState.Ahead)] },
            new Icon("trophy") { Place = Place.At(397, 22, 206, 206) },
            new BirdDisc { Bird = Pictures.Icon("avatars/robin"), IsGold = true, Place = BirdDisc.PlaceAt(170, 122, BirdRadius) },
            NewPlayer(830, 122, BirdRadius),
            NewCoins(170),
            NewCoins(830),
        ]);

    static Stone NewStone(float x, float y, StoneState state, params UiComponent[] content) =>
        new() { State = state, Place = Place.At(x - Stone.Size.X / 2, y - Stone.Size.Y / 2, Stone.Size), Children = content };

    static UserAvatarViewComponent NewPlayer(float x, float y, float radius) => new() { Avatar = { IsGold = true }, Place = BirdDisc.PlaceAt(x, y, radius) };

    static Image NewCoins(float x) => new() { Picture = new CoinPile(3, 2), Place = Place.At(x - 75, 142, 150, 120) };
}
