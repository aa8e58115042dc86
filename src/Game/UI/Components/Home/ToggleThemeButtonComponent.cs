using DataStorage;
using Engine.Interface;
using Infrastructure.JsonLevel;

namespace UI.Components.Home;

/// <summary>
/// Lets the player switch between the dark theme and the light one. Its object is hidden if the theme can't be changed.
/// </summary>
public sealed class ToggleThemeButtonComponent(SliderToggle button) : UiComponent
{
    protected override void OnCreated()
    {
        Active = Data.Configs.Start.CanToggleTheme;
        button.SetValue(SaveUtility.DarkTheme, triggerCallback: false);
        button.OnChangedValue += OnClick;
    }

    static void OnClick(bool isDark)
    {
        SaveUtility.DarkTheme = isDark;
        Data.Gameplay.ToggleTheme(isDark, withAnimation: true);
    }
}
