using Look;

namespace Gameplay.Monobehaviors;

/// <summary>
/// Applies the player's choice to <see cref="Theme"/>, from which the screens take their colours when they are drawn.
/// </summary>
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
