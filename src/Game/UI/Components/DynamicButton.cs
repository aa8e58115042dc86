using Engine.Interface;
using Look;

namespace UI.Components;

/// <summary>A button that shows another text while it is disabled.</summary>
public sealed class DynamicButton : PillButton
{
    readonly UiComponent _enabledText, _disabledText;

    public DynamicButton(ButtonText enabledText, ButtonText disabledText)
    {
        (_enabledText, _disabledText) = (enabledText, disabledText);
        AddContent(enabledText, disabledText);
        SetState(true);
    }

    /// <summary>The button that shows the texts, which is this object itself.</summary>
    public Button Button => this;

    public void SetState(bool value)
    {
        Interactable = value;
        _enabledText.Active = value;
        _disabledText.Active = !value;
    }
}
