using Engine;

namespace Look;

/// <summary>A colour with a value for each of the two themes.</summary>
public readonly record struct ThemeColor(Color Dark, Color Light)
{
    /// <summary>
    /// The colour in the current theme. Don't store it: while the theme is being switched, it changes in each frame.
    /// </summary>
    public Color Now => Color.Lerp(Light, Dark, Theme.Darkness);

    /// <summary>Uses a colour for both themes.</summary>
    public static implicit operator ThemeColor(Color color) => new(color, color);

    /// <summary>Reads the values of a name in the groups "dark" and "light" at a path in the tokens.</summary>
    public static ThemeColor At(string path, string name) => new(DesignToken.At($"{path}.dark")[name], DesignToken.At($"{path}.light")[name]);

    public Color In(bool isDark) => isDark ? Dark : Light;
}
