namespace Engine.Drawing;

/// <summary>The level of detail of decorative effects, for slower devices.</summary>
public static class Quality
{
    public const int Full = 2;

    /// <summary>The current level, from 0 to <see cref="Full"/>.</summary>
    public static int Level { get; set => field = Math.Clamp(value, 0, Full); } = Full;

    /// <summary>The share of particles that is emitted, from 0 to 1.</summary>
    internal static float Share => (float)Level / Full;
}
