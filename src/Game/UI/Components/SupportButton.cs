using Look;
using Services;

namespace UI.Components;

/// <summary>Opens the page where the player finds help. On no screen yet.</summary>
public sealed class SupportButton : PillButton
{
    public SupportButton()
    {
        Style = ColorStyleType.Blue;
        Icon = "support";
        Clicked += static () => ServiceLocator.PelkoKit.OpenSupportPage();
    }
}
