using Engine.Interface;
using Engine.Tweens;
using LavaQuestEventUI.Components;
using Look;
using UI.Components;

namespace LavaQuestEventUI;

partial class LavaEventSuggestScreen
{
    const float TrophySize = 186, NumberSize = 54, PillHeight = 54;

    // In seconds, except for the height. The birds hop when all stones have appeared.
    const float BetweenStones = 0.08f, RiseSeconds = 0.25f, HopHeight = 12, HopSeconds = 0.3f, BetweenBirds = 0.05f;

    /// <summary>The largest number of stones that have room in their full size.</summary>
    const int FullSizeStones = 7;

    /// <summary>The middle and the radius of each bird around the player's.</summary>
    static readonly (string Bird, float X, float Y, float Radius)[] BirdPlaces =
        [("hoopoe", 112, 1226, 50), ("robin", 222, 1212, 56), ("mallard", 342, 1200, 60), ("flamingo", 738, 1200, 60), ("puffin", 858, 1212, 56), ("swan", 968, 1226, 50)];

    readonly Button _closeButton, _startButton;
    readonly Text _descriptionLabel = new Headline { FontSize = 112, Place = Place.Top(1312, 1000, 140) };
    readonly PictureSentence _prize = new() { TextSize = 40, Place = Place.Top(1506, 1000, 60) };
    readonly TickableTimerComponent _suggestTimoutTimerLabel = new() { Key = "Lava.Left" };
    readonly Area _road = new() { Place = Place.Fill() };
    readonly UiComponent[] _birds;

    public LavaEventSuggestScreen()
    {
        Object.Add(new LavaScreenFade());
        _birds = [.. BirdPlaces.Select(static place => BirdDisc.Of(place.Bird, place.X, place.Y, place.Radius)), new UserAvatarViewComponent { Place = BirdDisc.PlaceAt(540, 1182, 96) }];
        Add(new LavaSunset
        {
            TakesRays = true,
            With = [new ReadingTime()],
            Children =
            [
                new Area
                {
                    Place = Place.Centre(Canvas.DesignWidth, Canvas.DesignHeight),
                    Children =
                    [
                        _road,
                        .. _birds,
                        new YouPill(PillHeight) { Place = Place.Top(1236, Pill.FittingWidth, PillHeight) },
                        _descriptionLabel,
                        new Text { Key = "Lava.Invitation.Way", FontSize = 40, Tone = Tone.Text2, Place = Place.Top(1448, 1000, 60) },
                        _prize,
                        _startButton = new PlayButton(action: "", level: "")
                        {
                            Level = { Key = "Lava.Start", Place = Place.Fill(left: 84, right: 84) },
                            Place = Place.Top(1640, 720, 180),
                            With = [new BannerRoom(rise: 14)],
                        },
                    ],
                },
                new LavaHeader
                {
                    Line = [new Icon("clock", LavaHeader.IconSize) { Tone = Tone.Text2 }, new Text { Tone = Tone.Text2, With = [_suggestTimoutTimerLabel] }],
                    Children = [_closeButton = new SquareButton("close") { Place = Place.At(40, 49, SquareButton.Size), TakesEscape = true }],
                },
            ],
        });
    }

    /// <summary>Creates a stone. They lie in two rows, which approach each other towards the horizon.</summary>
    static UiComponent NewStone(int index, int count)
    {
        var isLast = index == count - 1;
        // From 0 at the bank to 1 at the horizon. A single stone is the one with the trophy.
        var distance = isLast ? 1 : index / (count - 1f);
        var x = isLast ? Canvas.DesignWidth / 2 : index % 2 == 0 ? float.Lerp(384, 504, distance) : float.Lerp(706, 634, distance);
        var y = 1066 - 572 * distance + 102 * distance * distance;
        var scale = 1.2f * MathF.Pow(0.46f, distance) * (isLast ? 1 : MathF.Min(1, (float)FullSizeStones / count));
        // The trophy is scaled with its stone, but must have its full size.
        var trophySize = TrophySize / scale;
        return new Stone
        {
            State = isLast ? StoneState.Current : StoneState.Ahead,
            Place = Place.At(x - Stone.Size.X / 2, y - Stone.Size.Y / 2, Stone.Size),
            Transform = { LocalScale = new(scale) },
            Children = [isLast ? new Icon("trophy", trophySize) { Place = Place.Centre(trophySize, trophySize, y: -150) } : new Heading($"{index + 1}") { FontSize = NumberSize }],
        };
    }

    /// <summary>Lets the stones appear one after the other, from near to far, and then lets the birds hop.</summary>
    /// <param name="count">The number of stones. The last one has the trophy.</param>
    void LetStonesRise(int count)
    {
        // Nearer stones are drawn over those behind them.
        for (var i = count - 1; i >= 0; i--)
        {
            var stone = NewStone(i, count);
            _road.Add(stone);
            var scale = stone.Transform.LocalScale;
            stone.Transform.LocalScale = default;
            stone.Transform.TweenScale(scale, RiseSeconds).Ease(Ease.OutBack).Delay(i * BetweenStones).LinkTo(this);
        }
        for (var i = 0; i < _birds.Length; i++)
        {
            var bird = _birds[i].Rect;
            bird.TweenAnchoredY(bird.AnchoredPosition.Y + HopHeight, HopSeconds / 2).Loops(2, LoopKind.BackAndForth)
                .Delay(count * BetweenStones + RiseSeconds + i * BetweenBirds).LinkTo(this);
        }
    }
}
