using Engine;

namespace Kesh.EngineExtensions;

public static class ColorExtensions
{
    /// <summary>Returns the colour with this opacity, like <see cref="Color.WithAlpha"/>.</summary>
    public static Color SetAlpha(this Color color, float alpha) => color.WithAlpha(alpha);
}
