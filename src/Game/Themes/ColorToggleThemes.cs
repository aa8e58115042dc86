using Engine;
using Engine.Drawing;
using Engine.Interface;
using Gameplay.Configs;
using Look;

namespace Gameplay.Monobehaviors;

/// <summary>Applies a colour preset of the current theme.</summary>
public abstract class BaseColorToggleTheme(ColorPreset indexPreset) : BaseToggleTheme
{
    public override void ToggleTheme(bool isDark, bool withAnimation)
    {
        var colors = ColorsConfig.Instance;
        UpdateColor(colors.GetColorByIndexPreset((int)indexPreset, isDark), withAnimation ? colors.TimeToggleColor : 0);
    }

    /// <param name="duration">The duration of the change, in seconds; 0 to change the colour at once.</param>
    protected abstract void UpdateColor(Color color, float duration);
}

/// <summary>Applies a colour preset to the background of the camera on the same object.</summary>
public sealed class CameraColorToggleTheme(ColorPreset indexPreset) : BaseColorToggleTheme(indexPreset)
{
    protected override void UpdateColor(Color color, float duration)
    {
        if (Get<Camera>() is { } camera)
            Fade(() => camera.Background, value => camera.Background = value, color, duration);
    }
}

/// <summary>
/// Applies a colour preset to an element of the user interface. The screens of this game use <see cref="Theme"/> instead.
/// </summary>
public sealed class UIColorToggleTheme(ColorPreset indexPreset, Graphic? uiElement) : BaseColorToggleTheme(indexPreset)
{
    protected override void UpdateColor(Color color, float duration)
    {
        if (!uiElement.IsGone())
            Fade(() => uiElement.Color, value => uiElement.Color = value, color, duration);
    }
}

/// <summary>Applies the current theme's value of a colour to an object on the board.</summary>
public sealed class BoardColorToggleTheme(ThemeColor color, Action<Color> show) : BaseToggleTheme
{
    Color _shown;

    public override void ToggleTheme(bool isDark, bool withAnimation) => Fade(
        () => _shown, value => show(_shown = value), isDark ? color.Dark : color.Light, withAnimation ? ColorsConfig.Instance.TimeToggleColor : 0);
}
