using Engine;
using Engine.Interface;
using Engine.Tasks;
using UI.Components.BaseUIComponent;

namespace UI.Components;

/// <summary>
/// A text that can be shown and hidden, and that animates its changes. Meant for new screens; the game doesn't use it yet.
/// </summary>
public class ChangeableTextElement : UIElement
{
    readonly Label _text;

    public ChangeableTextElement(Label text) => Add(_text = text);

    /// <summary>The animations for showing, hiding and changing the text; null changes it at once.</summary>
    public TextElementAnimations? TextAnimations
    {
        get;
        init => Animation = field = value;
    }

    /// <summary>Changes the text with its animation.</summary>
    public void SetStringValue(string? value)
    {
        if (TextAnimations is { } animations)
            animations.UpdateValueAnimationAsync(() => SetValue(value)).Forget();
        else
            SetValue(value);
    }

    /// <summary>Changes the text at once.</summary>
    public void SetValue(string? value) => _text.Text = value ?? "";

    public void SetTextColor(Color color) => _text.Color = color;
}
