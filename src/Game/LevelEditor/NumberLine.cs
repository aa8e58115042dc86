using Engine.Interface;
using Engine.Text;
using Look;

namespace LevelEditor;

/// <summary>A row with a number, its name and a slider.</summary>
sealed class NumberLine : UiComponent
{
    const float Height = 76, NameWidth = 190, ValueWidth = 110, Gap = 30;

    readonly LineSlider _slider;
    readonly Text _value = new() { Place = Place.Right(0, ValueWidth, Height), Align = Align.Right, Tone = Tone.Text2, Style = TextStyles.Small };
    readonly Func<float, string> _say;

    /// <param name="say">Converts the number to the text shown.</param>
    public NumberLine(string name, float min, float max, float value, Func<float, string> say)
    {
        _say = say;
        Place = Place.TopBar(Height);
        // A range of 1 is for a share, which needs decimal places.
        _slider = new() { Place = Place.Fill(left: NameWidth, right: ValueWidth + Gap), Min = min, Max = max, WholeNumbers = max - min > 1, Value = value };
        _slider.Changed += _ => Show();
        Add(new Text(name) { Place = Place.Left(0, NameWidth, Height), Align = Align.Left }, _slider, _value);
        Show();
    }

    public event Action<float>? Changed { add => _slider.Changed += value; remove => _slider.Changed -= value; }

    public float Value => _slider.Value;

    void Show() => _value.Text = _say(Value);
}
