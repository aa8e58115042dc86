using Engine.Interface;
using Gameplay.Level.Revedo.UI;
using Look;

namespace UI.Components.LoseLevel;

partial class LoseLevelUniversalScreen
{
    const float ButtonWidth = 400, ButtonHeight = 150;

    readonly BaseConditionCounter[] _conditionCounters = [new LevelStepsCounter(), new LevelTimeleftCounter(), new LevelStarsCounter()];
    readonly Text _restoreValueText = new Number(), _descriptionText = new Body { Place = Place.TopBar(100, 590, sides: 80) };

    public LoseLevelUniversalScreen()
    {
        _goldButton.Place = _adButton.Place = Place.Centre(ButtonWidth, ButtonHeight);
        AddWindow(height: 1004,
            new Row
            {
                Place = Place.TopBar(184, 386, Sides),
                Spacing = 56,
                Children = [new Area { Place = Place.Centre(CounterCard.FaceSize), Children = _conditionCounters }, _restoreValueText],
            },
            _descriptionText,
            new Row { Place = Place.BottomBar(ButtonHeight, 120, Sides), Spacing = 32, Children = [_goldButton, _adButton] });
    }
}
