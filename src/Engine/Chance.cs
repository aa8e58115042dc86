namespace Engine;

/// <summary>Draws from the running game's one source of random numbers.</summary>
public static class Chance
{
    /// <summary>A whole number from the lower to below the upper bound; equal bounds give that number.</summary>
    public static int Range(int from, int below) => from == below ? from : App.Current.Platform.Random.Next(from, below);

    /// <summary>A number from one bound to the other, both included.</summary>
    public static float Range(float from, float to) => from + (to - from) * Share;

    /// <summary>From 0 to 1, both included.</summary>
    public static float Share => (float)App.Current.Platform.Random.NextDouble();
}
