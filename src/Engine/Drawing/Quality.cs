namespace Engine.Drawing;

/// <summary>How much the device can spend on what is there only to please the eye.</summary>
public static class Quality
{
    public const int Full = 2;

    /// <summary>0 to <see cref="Full"/>.</summary>
    public static int Level { get; set => field = Math.Clamp(value, 0, Full); } = Full;

    /// <summary>How many of the small things that fly about are shown, from 0 to 1.</summary>
    internal static float Share => (float)Level / Full;
}
