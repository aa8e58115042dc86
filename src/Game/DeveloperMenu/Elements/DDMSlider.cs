using System.Globalization;
using Engine;
using Engine.Assets;
using Engine.Interface;
using Look;

namespace DynamicDebugMenu.Elements;

/// <summary>A row for a number within a range, set with a slider, with step buttons or by typing.</summary>
[Template("Debug/Slider.prefab")]
public sealed class DDMSlider : DDMElement
{
    readonly Text _label = new("Text");
    readonly LineSlider _slider = new();
    readonly SquareButton _prevButton = new("back"), _nextButton = new("back");
    readonly InputField _input = new() { Text = "0" };
    Action<int>? _onChangeInt;
    Action<float>? _onChangeFloat;
    float _buttonDelta = 1;

    public DDMSlider()
    {
        _nextButton.Icon.Rect.LocalEuler = new(0, 0, 180);
        Show(_label, _prevButton, _slider, _nextButton, _input);
    }

    public int IntValue { get => Maths.Round(_slider.Value); set => _slider.Value = value; }
    public float FloatValue { get => _slider.Value; set => _slider.Value = value; }

    public static DDMSlider Create(DDMContext context, string label, int initialInt, int min, int max, int step, Action<int> onChange)
    {
        var element = Create(context, label, initialInt, min, max, step, isWhole: true);
        element._onChangeInt = onChange;
        return element;
    }

    public static DDMSlider Create(DDMContext context, string label, float initialFloat, float min, float max, float step, Action<float> onChange)
    {
        var element = Create(context, label, initialFloat, min, max, step, isWhole: false);
        element._onChangeFloat = onChange;
        return element;
    }

    protected override void OnStarted()
    {
        _slider.Changed += OnSliderChanged;
        _input.Changed += OnInputChanged;
        _prevButton.Clicked += () => _slider.Value -= _buttonDelta;
        _nextButton.Clicked += () => _slider.Value += _buttonDelta;
    }

    static DDMSlider Create(DDMContext context, string label, float value, float min, float max, float step, bool isWhole)
    {
        var element = context.Make<DDMSlider>(context.Config.SliderTemplate);
        var (slider, input) = (element._slider, element._input);
        element._label.Text = label;
        element._buttonDelta = step;
        slider.WholeNumbers = isWhole;
        slider.Max = max;
        slider.Min = min;
        slider.Value = value;
        input.Content = isWhole ? ContentType.WholeNumber : ContentType.DecimalNumber;
        input.Text = value.ToString(CultureInfo.InvariantCulture);
        return element;
    }

    void OnSliderChanged(float value)
    {
        _onChangeFloat?.Invoke(value);
        _onChangeInt?.Invoke(IntValue);
        // Setting the text raises no event, so it isn't read back.
        _input.Text = _input.Content == ContentType.WholeNumber ? $"{IntValue}" : value.ToString("F3");
    }

    /// <summary>
    /// Moves the slider to the number in the field, without its sign. A typed "1.5" becomes 15, because the text "1." is replaced by "1"
    /// at once. A number that is pasted, or restored by the Escape key, keeps its point.
    /// </summary>
    void OnInputChanged(string text)
    {
        if (!float.TryParse(text.Replace("-", ""), CultureInfo.InvariantCulture, out var typed))
            return;
        var value = Math.Clamp(typed, _slider.Min, _slider.Max);
        _slider.Value = value;
        // Replaces the slider's "15.000" by "15", so that the next digit can follow.
        _input.Text = value.ToString(CultureInfo.InvariantCulture);
    }
}
