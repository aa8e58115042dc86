using Look;
using Services;

namespace UI.Components;

/// <summary>Opens the support page.</summary>
public sealed class SupportButton : PillButton
{
    public SupportButton()
    {
        Style = ColorStyleType.Blue;
        Icon = "support";
        Key = "Settings.Support";
        Clicked += static () => ServiceLocator.PelkoKit.OpenSupportPage();
    }
}
