using Engine;

namespace Kesh.EngineExtensions;

/// <summary>A second name for <see cref="Color.WithAlpha"/>, which the game itself calls.</summary>
public static class ColorExtensions
{
    public static Color SetAlpha(this Color color, float alpha) => color.WithAlpha(alpha);
}
