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

    // Nobody taps what they can't see.
    readonly UiComponent _curtainsPanel = new Curtain { IsAboveBoard = true, SoftEdge = SoftEdge, TakesRays = true };

    readonly UiComponent _settingsPanel;
    readonly CanvasGroup _fade = new();
    readonly BaseConditionCounter[] _counters;
    readonly InfiniteTimerView _infiniteTimerView = new();
    readonly StarsScoreView _scoreView = new() { Place = Place.Top(242, 300, 56) };
    readonly PauseButton _pauseButton = new() { Place = Place.At(ButtonsX, ButtonsY, SquareButton.GameSize), TakesEscape = true };
    readonly RestartButton _restartButton = new() { Place = Place.UpperRight(ButtonsX, ButtonsY, SquareButton.GameSize.X, SquareButton.GameSize.Y) };

    public TopSubpanel()
    {
        Place = Place.TopBar(Height);
        var difficulty = new DifficultyPanel();
        _counters =
        [
            new LevelStepsCounter { AdditionalReviveButton = new(), DifficultyPanel = difficulty },
            new LevelTimeleftCounter { AdditionalReviveButton = new() },
            new LevelStarsCounter { AdditionalReviveButton = new(), DifficultyPanel = difficulty },
        ];
        Add(
            _curtainsPanel,
            _settingsPanel = new Area
            {
                Place = Place.Column(),
                With = [_fade],
                Children =
                [
                    new Row
                    {
                        Place = Place.Top(34, 740, 50),
                        Children =
                        [
                            new Text { FontSize = 36, Tone = Tone.Text2, With = [new WinScreenLevelNumberLabelComponent { Key = "PopUp.Pause.Level" }] },
                            difficulty,
                        ],
                    },
                    new Area { Place = Place.Top(90, CounterCard.Size), Children = [_infiniteTimerView, .. _counters] },
                    _scoreView,
                    _pauseButton,
                    _restartButton,
                ],
            });
    }
}
