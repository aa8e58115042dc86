using Look;

namespace Gameplay.Monobehaviors;

/// <summary>Gives all that asks for the theme's colours as it draws the theme that the player has chosen.</summary>
public sealed class LookToggleTheme : BaseToggleTheme
{
    public override void ToggleTheme(bool isDark, bool withAnimation)
    {
        if (withAnimation)
            Theme.FadeTo(isDark);
        else
            Theme.Set(isDark);
    }
}
