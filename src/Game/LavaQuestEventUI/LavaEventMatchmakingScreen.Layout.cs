using Engine.Interface;
using Kesh.LavaQuestEventUI.Components;
using LavaQuestEventUI.Components;
using Look;
using UI.Components;

namespace LavaQuestEventUI;

partial class LavaEventMatchmakingScreen
{
    const float BirdRadius = 45, PlayerRadius = 54;

    readonly CanvasGroup _rootCanvas = new(), _continueButtonCanvas = new(), _waitingCanvas = new();
    readonly Text _title, _prizeLabel = new(), _found = new();
    readonly Button _continueButton;
    readonly FindPlayersAnimation _findPlayersAnimation;

    public LavaEventMatchmakingScreen()
    {
        Object.Add(new LavaScreenFade());
        LavaHeader header;
        GridPositionPlacer grid;
        FlyingBarbs barbs = new();
        Add(new LavaRiver
        {
            TakesRays = true,
            With = [_rootCanvas],
            Children =
            [
                header = new LavaHeader
                {
                    Line = [new Icon("flame", LavaHeader.IconSize), new Text { Key = "Lava.Title", Tone = Tone.Text2 }],
                    Children = [new LavaFacts(("feather", _found, "Lava.Found"), ("coin", _prizeLabel, "Lava.Prize"))],
                },
                new Area
                {
                    Place = Place.Centre(Canvas.DesignWidth, Canvas.DesignHeight),
                    Children =
                    [
                        grid = new GridPositionPlacer { Place = Place.At(50, 379, 980, 1180) },
                        _findPlayersAnimation = new()
                        {
                            FindPlayersLabel = _found,
                            PlayerAvatarTemplate = static () => new PlayerAvatarViewWithBackgroundComponent { Radius = BirdRadius, PlayerRadius = PlayerRadius, IsPlayerGold = true, Place = Place.Centre(0, 0) },
                            AvatarPositionPlacer = grid,
                            Barbs = barbs,
                            PositionsOffset = new(5, 8),
                            MinIterationDuration = 0.25f,
                            MaxIterationDuration = 0.5f,
                            AvatarScaleInCurve = Motion.Of("popupIn").Curve,
                        },
                        barbs,
                    ],
                },
                new Area
                {
                    Place = Place.Bottom(0, Canvas.DesignWidth, Canvas.DesignHeight),
                    Children =
                    [
                        new Area
                        {
                            With = [_waitingCanvas],
                            Children =
                            [
                                new Text { Key = "Lava.Gathering", Tone = Tone.Text2, Place = Place.Top(1687, 900, 60) },
                                new WaitingDots { Place = Place.Top(1755, 200, 40) },
                            ],
                        },
                        new Area
                        {
                            With = [_continueButtonCanvas],
                            Children = [_continueButton = new PillButton { Key = "Win.Continue", TakesEscape = true, TakesEnter = true, Place = Place.At(180, 1660, 720, 164), With = [new BannerRoom(rise: 18)] }],
                        },
                    ],
                },
            ],
        });
        _title = header.Title;
        _title.Key = "Lava.Gathering.Title";
    }
}
