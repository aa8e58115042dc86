using Components.EventInformation.Results;
using Engine.Interface;
using Kesh.LavaQuestEventUI.Components.Animations;
using LavaQuestEventUI.Components;
using LavaQuestEventUI.Components.EventInformation;
using Look;
using UI.Components;

namespace LavaQuestEventUI;

partial class LavaEventProgressScreen
{
    const float RoadTop = 340, RoadBottom = 240;

    /// <summary>How far the lower end of the road and the buttons move up while a banner is shown.</summary>
    const float RoadRise = 34, ButtonRise = 44;

    readonly StepsProgressIndicatorComponent _stepsIndicator = new();
    readonly ParticipantsIndicatorComponent _participantsIndicator = new();
    readonly EventCurrentPrizeInfoComponent _eventGrandPrizeInfo = new();
    readonly TickableTimerComponent _timeoutRunTimer = new() { Key = "Lava.Left" };
    readonly LavaEventRoadMapComponent _roadMap;
    readonly Button _closeButton, _infoButton;
    readonly PlayLevelButtonComponent _playLevelButton;
    readonly PillButton _goHomeButton;
    readonly CanvasGroup[] _interactableElements = [new(), new()];

    public LavaEventProgressScreen()
    {
        Object.Add(new LavaScreenFade());
        Add(new LavaGround
        {
            TakesRays = true,
            Children =
            [
                _roadMap = new() { Place = Place.Fill(top: RoadTop, bottom: RoadBottom), With = [new BannerRoom(RoadRise)] },
                new LavaHeader
                {
                    Line = [new Icon("clock", LavaHeader.IconSize) { Tone = Tone.Text2 }, new Text { Tone = Tone.Text2, With = [_timeoutRunTimer] }],
                    Children =
                    [
                        _closeButton = new SquareButton("close") { Place = Place.At(40, 49, SquareButton.Size), TakesEscape = true },
                        new Area
                        {
                            With = [_interactableElements[0]],
                            Children = [_infoButton = new SquareButton("info") { Place = Place.UpperRight(40, 49, SquareButton.Size.X, SquareButton.Size.Y) }],
                        },
                        new LavaFacts(
                            ("moves", new Text { With = [_stepsIndicator, new TextPulseColorAnimationComponent()] }, "Lava.Steps"),
                            ("coin", new Text { With = [_eventGrandPrizeInfo] }, "Lava.Prize"),
                            ("feather", new Text { With = [_participantsIndicator, new TextPulseColorAnimationComponent(), new TextCounterAnimationComponent()] }, "Lava.Flying")),
                    ],
                },
                new Area
                {
                    With = [_interactableElements[1], new BannerRoom(ButtonRise)],
                    Place = Place.Bottom(66, 720, 164),
                    Children =
                    [
                        _playLevelButton = new("Lava.Play") { Level = { Place = Place.Fill(left: 84, right: 84) } },
                        _goHomeButton = new() { Key = "Win.Continue", TakesEnter = true },
                    ],
                },
            ],
        });
    }
}
