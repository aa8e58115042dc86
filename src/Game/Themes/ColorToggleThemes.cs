using Engine;
using Engine.Drawing;
using Engine.Interface;
using Gameplay.Configs;
using Look;

namespace Gameplay.Monobehaviors;

/// <summary>Gives something a colour of the theme, by its place among the presets.</summary>
public abstract class BaseColorToggleTheme(ColorPreset indexPreset) : BaseToggleTheme
{
    public override void ToggleTheme(bool isDark, bool withAnimation)
    {
        var colors = ColorsConfig.Instance;
        UpdateColor(colors.GetColorByIndexPreset((int)indexPreset, isDark), withAnimation ? colors.TimeToggleColor : 0);
    }

    /// <param name="duration">In seconds; 0 for at once.</param>
    protected abstract void UpdateColor(Color color, float duration);
}

/// <summary>For the ground that its camera sees.</summary>
public sealed class CameraColorToggleTheme(ColorPreset indexPreset) : BaseColorToggleTheme(indexPreset)
{
    protected override void UpdateColor(Color color, float duration)
    {
        if (Get<Camera>() is { } camera)
            Fade(() => camera.Background, value => camera.Background = value, color, duration);
    }
}

/// <summary>For an element of the interface.</summary>
public sealed class UIColorToggleTheme(ColorPreset indexPreset, Graphic? uiElement) : BaseColorToggleTheme(indexPreset)
{
    protected override void UpdateColor(Color color, float duration)
    {
        if (!uiElement.IsGone())
            Fade(() => uiElement.Color, value => uiElement.Color = value, color, duration);
    }
}

/// <summary>For what lies on the board and has a colour of its own.</summary>
public sealed class BoardColorToggleTheme(ThemeColor color, Action<Color> show) : BaseToggleTheme
{
    Color _shown;

    public override void ToggleTheme(bool isDark, bool withAnimation) => Fade(
        () => _shown, value => show(_shown = value), isDark ? color.Dark : color.Light, withAnimation ? ColorsConfig.Instance.TimeToggleColor : 0);
}
