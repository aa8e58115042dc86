using System.Numerics;
using Engine.Interface;
using LavaQuestEventUI.Components;
using LavaQuestEventUI.Components.EventInformation.Results;
using Look;
using UI.Components;
using UI.Components.BaseUIComponent;

namespace LavaQuestEventUI;

partial class LavaEventLoseScreen
{
    const float RiverHeight = 1094, BeyondRiver = 400, OthersTextSize = 36;

    /// <summary>The place of the player's bird.</summary>
    const float BirdLeft = 362, BirdTop = 594, BirdSize = 356;

    /// <summary>The lowest point of the curve along which the lava touches the bird, and the height of that curve.</summary>
    const float LavaLine = 868, LavaCurve = 46;

    /// <summary>How far the bird sinks when it is shown, and how long that takes.</summary>
    const float Fall = 170, SinkSeconds = 0.8f;

    /// <summary>The middle of the first bird in the card with the others, and the distance from one bird to the next.</summary>
    const float FirstBirdInCard = 64, BirdStep = 50;

    readonly DrownPlayerViewComponent _playerView;
    readonly EventRewardInfoComponent _rewardInfoComponent;
    readonly Text _step, _title, _description, _othersCount, _each;
    readonly UiComponent _stones, _othersCard;
    readonly PlayerViewComponent[] _othersOnStone = [NewBird(700, 268, 42), NewBird(838, 268, 42), NewBird(769, 246, 52), NewBird(576, 261, 44)];
    readonly PlayerViewComponent[] _othersInCard = [.. Enumerable.Range(0, 4).Select(static i => NewBird(FirstBirdInCard + i * BirdStep, 58, 37))];
    readonly Row _othersLine;
    readonly Button _continueButton;

    public LavaEventLoseScreen()
    {
        Text share = new() { FontSize = OthersTextSize };
        // Its place is measured from the lower edge of the mask around it, which lies on the lava line.
        var bird = new PlayerAvatarViewComponent { Place = Place.Bottom(LavaLine - (BirdTop + BirdSize), BirdSize, BirdSize) };
        Object.Add(new LavaScreenFade());
        Add(new LavaGround
        {
            TakesRays = true,
            Children =
            [
                new Mask
                {
                    Place = Place.Fill(bottom: Canvas.DesignHeight - RiverHeight),
                    Children = [new LavaRiver { Place = Place.Fill(top: -BeyondRiver, bottom: -BeyondRiver) }, new LavaHaze()],
                },
                new Area
                {
                    Place = Place.Bottom(0, Canvas.DesignWidth, Canvas.DesignHeight),
                    Children =
                    [
                        _stones = new Area
                        {
                            Children =
                            [
                                new Stone { State = StoneState.Done, Place = Place.At(247, 426, 1.06f * Stone.Size), Children = [new Icon("check", 56)] },
                                new Stone { Place = Place.At(663, 274, 0.9f * Stone.Size) },
                                .. _othersOnStone,
                            ],
                        },
                        NewFeather(205, 692, 8),
                        NewFeather(854, 637, 50),
                        NewFeather(705, 498, -14),
                        _playerView = new()
                        {
                            ShowOnStart = false,
                            PlayerView = bird,
                            UseUserViewData = true,
                            // Begins above the lava, so that the bird sinks when it is shown.
                            Animation = new AnchorPositionShowHideAnimation
                            {
                                Target = bird.Rect,
                                InEndValue = bird.Rect.AnchoredPosition,
                                OutEndValue = bird.Rect.AnchoredPosition + new Vector2(0, Fall),
                                InDuration = SinkSeconds,
                                InCurve = Motion.Of("panelSlide").Curve,
                            },
                            Children =
                            [
                                new LavaRings { Place = Place.At(BirdLeft, BirdTop, BirdSize, LavaLine - LavaCurve - BirdTop) },
                                // Hides what is below the lava. Its round corners follow the curve of the shore line.
                                new Mask
                                {
                                    CornerRadius = 1.4f * LavaCurve,
                                    Place = Place.At(BirdLeft, 0, BirdSize, LavaLine),
                                    Children = [bird],
                                },
                                new LavaShore { Place = Place.At(BirdLeft, BirdTop, BirdSize, LavaLine - BirdTop) },
                            ],
                        },
                        _step = new Text { Tone = Tone.Text2, Place = Place.Top(1102, 900, 60) },
                        _title = new Headline { Place = Place.Top(1150, 1000, 140) },
                        _description = new Text { Key = "Lava.Lost.Description", Tone = Tone.Text2, Place = Place.Top(1296, 1000, 60) },
                        _othersCard = new Card
                        {
                            Place = Place.At(110, 1388, 860, 116),
                            Children =
                            [
                                .. _othersInCard,
                                _othersLine = new()
                                {
                                    Children =
                                    [
                                        _othersCount = new Text { FontSize = OthersTextSize },
                                        new Icon("coin", 46),
                                        share,
                                        _each = new Text { Key = "Lava.Lost.Each", FontSize = OthersTextSize },
                                    ],
                                },
                            ],
                        },
                        _continueButton = new PillButton { Key = "Win.Continue", TakesEscape = true, TakesEnter = true, Place = Place.At(230, 1576, 620, 164), With = [new ReadingTime()] },
                    ],
                },
            ],
        });
        Object.Add(_rewardInfoComponent = new() { Title = _title, RewardAmount = share });
    }

    static Icon NewFeather(float x, float y, float turn) => new("feather") { Place = Place.At(x - 50, y - 50, 100, 100), Transform = { LocalEuler = new(0, 0, turn) } };

    static PlayerAvatarViewComponent NewBird(float x, float y, float radius) => new() { Place = BirdDisc.PlaceAt(x, y, radius) };
}
