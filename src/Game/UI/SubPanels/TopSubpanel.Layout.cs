using Engine.Interface;
using Gameplay.Level.Revedo.UI;
using Look;
using Services.InfiniteMovesBooster.View;
using UI.Components;

namespace UI.SubPanels;

partial class TopSubpanel
{
    /// <summary>Above the board. Nothing of it shows behind the stars.</summary>
    const float Height = 322, SoftEdge = 24;

    const float ButtonsY = 76, ButtonsX = 48;

    const float StateHeight = 264;

    /// <summary>With the mark of a hard level it needs all the room up to a board beside it.</summary>
    static readonly Place Title = Place.TopBar(50), LongTitle = Place.At(0, 0, 510, 50);

    static readonly Place StateAbove = Place.Top(34, 740, StateHeight), StateBeside = Place.Left(24, 424, StateHeight);

    // Nobody taps what they can't see.
    readonly UiComponent _curtainAbove = new Curtain { Side = CurtainSide.Above, SoftEdge = SoftEdge, TakesRays = true };
    readonly UiComponent _curtainLeft = new Curtain { Side = CurtainSide.Left, SoftEdge = SoftEdge, TakesRays = true };
    readonly UiComponent _curtainRight = new Curtain { Side = CurtainSide.Right, SoftEdge = SoftEdge, TakesRays = true };

    readonly UiComponent _curtainsPanel, _settingsPanel, _state, _title;
    readonly CanvasGroup _fade = new();
    readonly DifficultyPanel _difficulty = new();
    readonly BaseConditionCounter[] _counters;
    readonly InfiniteTimerView _infiniteTimerView = new();
    readonly StarsScoreView _scoreView = new() { Place = Place.Top(208, 300, 56) };
    readonly PauseButton _pauseButton = new() { TakesEscape = true };
    readonly RestartButton _restartButton = new();

    public TopSubpanel()
    {
        Object.Add(new WindowShape(Arrange));
        _counters =
        [
            new LevelStepsCounter { AdditionalReviveButton = new(), DifficultyPanel = _difficulty },
            new LevelTimeleftCounter { AdditionalReviveButton = new() },
            new LevelStarsCounter { AdditionalReviveButton = new(), DifficultyPanel = _difficulty },
        ];
        Add(
            _curtainsPanel = new Area { Children = [_curtainAbove, _curtainLeft, _curtainRight] },
            _settingsPanel = new Area
            {
                With = [_fade],
                Children =
                [
                    _state = new Area
                    {
                        Children =
                        [
                            _title = new Row
                            {
                                Children =
                                [
                                    new Text { FontSize = 36, Tone = Tone.Text2, With = [new WinScreenLevelNumberLabelComponent { Key = "PopUp.Pause.Level" }] },
                                    _difficulty,
                                ],
                            },
                            new Area { Place = Place.Top(56, CounterCard.Size), Children = [_infiniteTimerView, .. _counters] },
                            _scoreView,
                        ],
                    },
                    _pauseButton,
                    _restartButton,
                ],
            });
    }

    void Arrange(bool isWide)
    {
        Place = isWide ? Place.Fill() : Place.TopBar(Height);
        _settingsPanel.Place = WindowShape.Stage;
        _state.Place = isWide ? StateBeside : StateAbove;
        PlaceTitle();
        var size = SquareButton.GameSize;
        (_pauseButton.Place, _restartButton.Place) = isWide
            ? (WideCorners.LeftButton, WideCorners.RightButton)
            : (Place.At(ButtonsX, ButtonsY, size), Place.UpperRight(ButtonsX, ButtonsY, size.X, size.Y));
        _curtainAbove.Active = !isWide;
        _curtainLeft.Active = _curtainRight.Active = isWide;
        _curtainLeft.Place = Place.LeftBar(WindowShape.BesideBoard);
        _curtainRight.Place = Place.RightBar(WindowShape.BesideBoard);
    }

    void PlaceTitle() => _title.Place = WindowShape.IsWide && _difficulty.Active ? LongTitle : Title;
}
