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

    const float StateHeight = 264, TitleHeight = 50;

    /// <summary>
    /// The maximum width of the title beside the board. It is wider than the rest of the state, because the name and the mark of
    /// a hard level may need that space.
    /// </summary>
    const float TitleWidthBeside = 534;

    static readonly Place StateAbove = Place.Top(34, 740, StateHeight);

    /// <summary>The place of the state beside the board, centred on the same line as the buttons.</summary>
    static readonly Place StateBeside = Place.Left(0, 2 * WideCorners.ButtonLine, StateHeight);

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
        // The title is centred like the rest of the state. Beside the board, one that is too long for that extends to the right.
        _title.Place = isWide ? Place.At(0, 0, TitleWidthBeside, TitleHeight) : Place.TopBar(TitleHeight);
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
