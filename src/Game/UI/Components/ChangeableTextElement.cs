using Engine;
using Engine.Interface;
using Engine.Tasks;
using UI.Components.BaseUIComponent;

namespace UI.Components;

/// <summary>A text that comes and goes, and whose changes are shown by a small movement.</summary>
public class ChangeableTextElement : UIElement
{
    readonly Label _text;

    public ChangeableTextElement(Label text) => Add(_text = text);

    /// <summary>Without them every text is written at once.</summary>
    public TextElementAnimations? TextAnimations
    {
        get;
        init => Animation = field = value;
    }

    public void SetStringValue(string? value)
    {
        if (TextAnimations is { } animations)
            animations.UpdateValueAnimationAsync(() => SetValue(value)).Forget();
        else
            SetValue(value);
    }

    public void SetValue(string? value) => _text.Text = value ?? "";

    public void SetTextColor(Color color) => _text.Color = color;
}
