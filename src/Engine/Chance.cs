namespace Engine;

/// <summary>Returns random numbers from the running game's only source, <see cref="Platform.Random"/>.</summary>
public static class Chance
{
    /// <summary>
    /// Returns a whole number from the lower bound up to, but excluding, the upper one. If both are equal, returns that number.
    /// </summary>
    public static int Range(int from, int below) => from == below ? from : App.Current.Platform.Random.Next(from, below);

    /// <summary>Returns a number between the bounds, both included.</summary>
    public static float Range(float from, float to) => from + (to - from) * Share;

    /// <summary>A random number from 0 to 1. Rounding to single precision can make it exactly 1.</summary>
    public static float Share => (float)App.Current.Platform.Random.NextDouble();
}
