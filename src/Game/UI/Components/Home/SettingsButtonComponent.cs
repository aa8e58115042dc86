using Look;
using Services;

namespace UI.Components.Home;

public sealed class SettingsButtonComponent : SquareButton
{
    public SettingsButtonComponent() : base("gear") => Clicked += static () => ServiceLocator.UI.Show(ScreenNames.SettingsScreen);
}
