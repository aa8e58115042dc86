using Engine;

namespace Look;

/// <summary>A colour as it is in each of the two themes.</summary>
public readonly record struct ThemeColor(Color Dark, Color Light)
{
    /// <summary>The one that shows at the moment. Ask anew for each picture: while the theme is being switched, it is something in between.</summary>
    public Color Now => Color.Lerp(Light, Dark, Theme.Darkness);

    /// <summary>The same colour in both themes.</summary>
    public static implicit operator ThemeColor(Color color) => new(color, color);

    /// <summary>Reads a name that stands under "dark" and "light" at a place in the tokens.</summary>
    public static ThemeColor At(string place, string name) => new(DesignToken.At($"{place}.dark")[name], DesignToken.At($"{place}.light")[name]);

    public Color In(bool isDark) => isDark ? Dark : Light;
}
