using DataStorage;
using Engine;
using Infrastructure.JsonLevel;

namespace Gameplay.Components.ToggleTheme;

/// <summary>Shows the hammer model of the current theme and visual style.</summary>
public sealed class HammerViewController : Component
{
    readonly SceneObject? _darkHammer, _lightHammer, _newDarkHammer;

    /// <param name="newDarkHammer">The hammer of the new visual style, for both themes.</param>
    public HammerViewController(SceneObject? darkHammer, SceneObject? lightHammer, SceneObject? newDarkHammer)
    {
        (_darkHammer, _lightHammer, _newDarkHammer) = (darkHammer, lightHammer, newDarkHammer);
        foreach (var hammer in (ReadOnlySpan<SceneObject?>)[darkHammer, lightHammer, newDarkHammer])
            if (hammer != null)
                Object.Add(hammer);
    }

    public void UpdateViewHammer(bool activeState)
    {
        var (isNew, isDark) = (Data.Configs.Boosters.UseNewVisual, SaveUtility.DarkTheme);
        _darkHammer?.Active = activeState && isDark && !isNew;
        _lightHammer?.Active = activeState && !isDark && !isNew;
        _newDarkHammer?.Active = activeState && isNew;
    }
}
