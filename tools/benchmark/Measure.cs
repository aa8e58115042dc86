namespace Benchmark;

/// <summary>How long something took each time, in milliseconds.</summary>
/// <param name="Most">The median must not be above.</param>
sealed record Measure(string Name, double Most, double[] Times)
{
    public double Median => At(0.5);

    /// <summary>95 of 100 were faster.</summary>
    public double Slow => At(0.95);

    double At(double share) => Times.Order().ElementAt((int)(Times.Length * share));
}
