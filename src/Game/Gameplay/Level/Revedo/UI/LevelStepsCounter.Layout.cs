using Engine.Interface;
using Look;

namespace Gameplay.Level.Revedo.UI;

partial class LevelStepsCounter
{
    const float IconSize = 60, WindowHeight = 84, WindowWidth = 240, SoftEdge = 8;

    readonly CounterCard _card;
    readonly Mask _window;
    readonly Label _counterText = Digits(), _leavingText = Digits();

    public LevelStepsCounter() : base(LoseConditionType.Steps)
    {
        _window = new()
        {
            Place = Place.Centre(WindowWidth, WindowHeight),
            SoftTop = SoftEdge,
            SoftBottom = SoftEdge,
            Children = [_leavingText, _counterText],
        };
        Add(_card = new(new Row { Children = [new Icon("moves", IconSize) { Tone = Tone.Text2 }, _window] }));
    }

    static Number Digits()
    {
        var digits = new Number { Style = TextStyles.Number with { EqualWidthDigits = true }, Place = Place.Centre(WindowWidth, WindowHeight) };
        digits.Rect.IsRedrawnAlone = true;
        return digits;
    }
}
