using Engine.Interface;
using Engine.Text;
using Look;

namespace DynamicDebugMenu.Elements;

/// <summary>
/// A row of the menu: what it is about, and beside that what the developer uses. Where there is no room, that stands below.
/// What a control reports is heard from the row's first frame on.
/// </summary>
public abstract class DDMElement : LayoutGroup
{
    public const float Sides = 60;

    private protected const float RowHeight = 130, ControlHeight = 96, Gap = 24;

    const float LabelShare = 0.42f, MostLabelWidth = 690, LabelHeight = 84;
    const float ButtonHeight = 104, ButtonSides = 44, LeastButton = 200, LeastFieldWidth = 260, MostFieldWidth = 820, NumberWidth = 300;

    Text? _text;
    Control[] _controls = [];
    Func<bool>? _isUsable;

    private protected DDMElement() => Place = Place.TopBar(RowHeight);

    /// <summary>Greys the row while this is false: what it needs isn't there.</summary>
    internal void UseWhile(Func<bool> isUsable)
    {
        _isUsable = isUsable;
        SetUsable(isUsable());
    }

    protected override void OnFrame()
    {
        if (_isUsable != null)
            SetUsable(_isUsable());
    }

    protected override void Arrange()
    {
        var (width, x, y) = (Rect.Width - 2 * Sides, Sides, 0f);
        var hasText = _text is { Text.Length: > 0 };
        if (hasText)
        {
            var isAlone = _controls.Length == 0;
            var besides = MathF.Min(LabelShare * width, MostLabelWidth);
            var isAbove = !isAlone && width - besides - Gap < LeastWidth();
            var textWidth = isAlone || isAbove ? width : besides;
            var height = isAlone ? FitText(textWidth) : isAbove ? LabelHeight : RowHeight;
            _text!.Place = Place.At(x, 0, textWidth, height);
            y = isAlone || isAbove ? height : 0;
            x += isAlone || isAbove ? 0 : textWidth + Gap;
        }
        if (_controls.Length > 0)
            y = PlaceControls(x, y, Sides + width - x);
        Rect.Height = MathF.Max(y, RowHeight);
    }

    private protected void Show(Text? text, params Control[] controls)
    {
        (_text, _controls) = (text, controls);
        if (text != null)
        {
            text.Align = Align.Left;
            Add(text);
        }
        Add(controls);
    }

    float LeastWidth()
    {
        var width = -Gap;
        foreach (var control in _controls)
            width += Gap + (WidthOf(control) ?? LeastFieldWidth);
        return width;
    }

    /// <summary>Places the controls side by side. Those for words and numbers share what the others leave.</summary>
    /// <returns>How far down they reach.</returns>
    float PlaceControls(float x, float y, float width)
    {
        var (taken, sharing) = (-Gap, 0);
        foreach (var control in _controls)
        {
            var own = WidthOf(control);
            taken += Gap + (own ?? 0);
            sharing += own == null ? 1 : 0;
        }
        var share = MathF.Min((width - taken) / Math.Max(1, sharing), MostFieldWidth);
        foreach (var control in _controls)
        {
            var (length, height) = (WidthOf(control) ?? share, HeightOf(control));
            var inset = control is LineSlider ? LineSlider.KnobSize / 2 : 0;
            control.Place = Place.At(x + inset, y + (RowHeight - height) / 2, length - 2 * inset, height);
            x += length + Gap;
        }
        return y + RowHeight;
    }

    static float? WidthOf(Control control) => control switch
    {
        Checkbox => Checkbox.Size,
        SquareButton => ControlHeight,
        InputField { Content: not ContentType.Text } => NumberWidth,
        PillButton button => MathF.Max(LeastButton, button.Label.PreferredSize.X + 2 * ButtonSides),
        _ => null,
    };

    static float HeightOf(Control control) => control switch
    {
        Checkbox => Checkbox.Size,
        PillButton or SquareButton => ButtonHeight,
        _ => ControlHeight,
    };

    /// <summary>A text that stands alone may have many lines.</summary>
    float FitText(float width)
    {
        _text!.Place = Place.At(Sides, 0, width, RowHeight);
        return _text.Wraps ? MathF.Max(RowHeight, _text.PreferredSize.Y + Gap) : RowHeight;
    }

    void SetUsable(bool isUsable)
    {
        _text?.Tone = isUsable ? Tone.Text : Tone.Mute;
        foreach (var control in _controls)
            control.Interactable = isUsable;
    }
}
