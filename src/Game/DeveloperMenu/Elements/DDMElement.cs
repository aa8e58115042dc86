using Engine.Interface;
using Engine.Text;
using Look;

namespace DynamicDebugMenu.Elements;

/// <summary>A menu row: a label with controls beside it, or below it in a narrow window.</summary>
public abstract class DDMElement : LayoutGroup
{
    internal const float Sides = 60;

    private protected const float RowHeight = 130, ControlHeight = 96, Gap = 24;

    const float LabelShare = 0.42f, MaxLabelWidth = 690, LabelHeight = 84;
    const float ButtonHeight = 104, ButtonSides = 44, MinButtonWidth = 200, MinFieldWidth = 260, MaxFieldWidth = 820, NumberWidth = 300;

    Text? _text;
    Control[] _controls = [];
    Func<bool>? _isUsable;

    /// <summary>Places the row so that its upper edge stays fixed when its height changes.</summary>
    private protected DDMElement() => Place = Place.TopBar(RowHeight).HeldAt(0.5f, 1);

    /// <summary>Disables the row's controls and greys its label while this returns false. It is called in every frame.</summary>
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
        var (width, height) = (Rect.Width - 2 * Sides, RowHeight);
        var textWidth = MathF.Min(LabelShare * width, MaxLabelWidth);
        if (_text == null)
            PlaceControls(0, 0, width);
        else if (_controls.Length == 0)
            height = PlaceAlone(_text, width);
        else if (width - textWidth - Gap >= MinWidth())
        {
            _text.Place = Place.At(Sides, 0, textWidth, RowHeight);
            PlaceControls(textWidth + Gap, 0, width - textWidth - Gap);
        }
        else
        {
            _text.Place = Place.At(Sides, 0, width, LabelHeight);
            PlaceControls(0, LabelHeight, width);
            height += LabelHeight;
        }
        Rect.Height = height;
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

    /// <summary>Places the label of a row without controls. Its text may have several lines.</summary>
    /// <returns>The height of the row.</returns>
    static float PlaceAlone(Text text, float width)
    {
        text.Place = Place.At(Sides, 0, width, RowHeight);
        if (!text.Wraps)
            return RowHeight;
        // The preferred height depends on the width, which has just been set.
        var height = MathF.Max(RowHeight, text.PreferredSize.Y + Gap);
        text.Place = Place.At(Sides, 0, width, height);
        return height;
    }

    /// <summary>Returns the width that the controls need side by side.</summary>
    float MinWidth()
    {
        var width = -Gap;
        foreach (var control in _controls)
            width += Gap + (WidthOf(control) ?? MinFieldWidth);
        return width;
    }

    /// <summary>
    /// Places the controls side by side. Those without a fixed width, such as text fields, share the remaining width.
    /// </summary>
    void PlaceControls(float x, float y, float width)
    {
        var (taken, sharing) = (-Gap, 0);
        foreach (var control in _controls)
        {
            var own = WidthOf(control);
            taken += Gap + (own ?? 0);
            sharing += own == null ? 1 : 0;
        }
        var share = MathF.Min((width - taken) / Math.Max(1, sharing), MaxFieldWidth);
        foreach (var control in _controls)
        {
            var (length, height) = (WidthOf(control) ?? share, HeightOf(control));
            // A slider's knob extends beyond both ends of its line.
            var inset = control is LineSlider ? LineSlider.KnobSize / 2 : 0;
            control.Place = Place.At(Sides + x + inset, y + (RowHeight - height) / 2, length - 2 * inset, height);
            x += length + Gap;
        }
    }

    static float? WidthOf(Control control) => control switch
    {
        Checkbox => Checkbox.Size,
        SquareButton => ControlHeight,
        InputField { Content: not ContentType.Text } => NumberWidth,
        PillButton button => MathF.Max(MinButtonWidth, button.Label.PreferredSize.X + 2 * ButtonSides),
        _ => null,
    };

    static float HeightOf(Control control) => control switch
    {
        Checkbox => Checkbox.Size,
        // The height includes the lip below the button's face.
        PillButton or SquareButton => ButtonHeight,
        _ => ControlHeight,
    };

    void SetUsable(bool isUsable)
    {
        _text?.Tone = isUsable ? Tone.Text : Tone.Mute;
        foreach (var control in _controls)
            control.Interactable = isUsable;
    }
}
