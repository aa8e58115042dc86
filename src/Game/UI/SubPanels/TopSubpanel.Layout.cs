using Engine.Interface;
using Gameplay.Level.Revedo.UI;
using Look;
using Services.InfiniteMovesBooster.View;
using UI.Components;

namespace UI.SubPanels;

partial class TopSubpanel
{
    /// <summary>
    /// The height of the panel above the board, and the length over which its lower edge fades. The panel is opaque behind the
    /// stars.
    /// </summary>
    const float Height = 322, SoftEdge = 24;

    const float ButtonsY = 76, ButtonsX = 48;

    const float StateHeight = 264, StateBesideX = 24, StateBesideWidth = 424, TitleHeight = 50;

    /// <summary>
    /// How much wider the title can be than the rest of the state, when the panel is beside the board. The name and the mark of a
    /// hard level may need that space.
    /// </summary>
    const float TitleBeyondState = 86;

    static readonly Place StateAbove = Place.Top(34, 740, StateHeight), StateBeside = Place.Left(StateBesideX, StateBesideWidth, StateHeight);

    // The curtains also block clicks, because players can't see the arrows behind them.
    readonly UiComponent _curtainAbove = new Curtain { Side = CurtainSide.Above, SoftEdge = SoftEdge, TakesRays = true };
    readonly UiComponent _curtainLeft = new Curtain { Side = CurtainSide.Left, SoftEdge = SoftEdge, TakesRays = true };
    readonly UiComponent _curtainRight = new Curtain { Side = CurtainSide.Right, SoftEdge = SoftEdge, TakesRays = true };

    readonly UiComponent _curtainsPanel, _settingsPanel, _state;
    readonly Row _title;
    readonly CanvasGroup _fade = new();
    readonly BaseConditionCounter[] _counters;
    readonly InfiniteTimerView _infiniteTimerView = new();
    readonly StarsScoreView _scoreView = new() { Place = Place.Top(208, 300, 56) };
    readonly PauseButton _pauseButton = new() { TakesEscape = true };
    readonly RestartButton _restartButton = new();

    public TopSubpanel()
    {
        Object.Add(new WindowShape(Arrange));
        var difficulty = new DifficultyPanel();
        _counters =
        [
            new LevelStepsCounter { AdditionalReviveButton = new(), DifficultyPanel = difficulty },
            new LevelTimeleftCounter { AdditionalReviveButton = new() },
            new LevelStarsCounter { AdditionalReviveButton = new(), DifficultyPanel = difficulty },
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
                                    difficulty,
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
        // The title is centred on ButtonLine, which is measured from the left end of the stage. So its row must begin there.
        _title.Place = isWide ? Place.At(-StateBesideX, 0, StateBesideX + StateBesideWidth + TitleBeyondState, TitleHeight) : Place.TopBar(TitleHeight);
        _title.Middle = isWide ? WideCorners.ButtonLine : null;
        var size = SquareButton.GameSize;
        (_pauseButton.Place, _restartButton.Place) = isWide
            ? (WideCorners.LeftButton, WideCorners.RightButton)
            : (Place.At(ButtonsX, ButtonsY, size), Place.UpperRight(ButtonsX, ButtonsY, size.X, size.Y));
        _curtainAbove.Active = !isWide;
        _curtainLeft.Active = _curtainRight.Active = isWide;
        _curtainLeft.Place = Place.LeftBar(WindowShape.BesideBoard);
        _curtainRight.Place = Place.RightBar(WindowShape.BesideBoard);
    }
}
