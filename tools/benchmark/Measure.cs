namespace Benchmark;

/// <summary>The cost of an operation: elapsed time, total processor time, both in milliseconds, and allocated memory.</summary>
readonly record struct Cost(double Milliseconds, double Processors, double Kilobytes);

/// <summary>The costs of a repeated operation, with the limits that it must keep.</summary>
/// <param name="MaxMilliseconds">The limit for the median.</param>
/// <param name="MaxKilobytes">The limit for the median.</param>
sealed record Measure(string Name, Cost[] Costs, double MaxMilliseconds, double MaxKilobytes = double.PositiveInfinity)
{
    public double Median => At(0.5, static cost => cost.Milliseconds);

    /// <summary>The 95th percentile of the elapsed time, in milliseconds.</summary>
    public double Slow => At(0.95, static cost => cost.Milliseconds);

    /// <summary>The average total processor time, in milliseconds.</summary>
    public double Processors => Costs.Average(static cost => cost.Processors);

    public double Kilobytes => At(0.5, static cost => cost.Kilobytes);

    /// <summary>The limit for the average total processor time, in milliseconds.</summary>
    public double MaxProcessors { get; init; } = double.PositiveInfinity;

    public bool IsGood => Median <= MaxMilliseconds && Kilobytes <= MaxKilobytes && Processors <= MaxProcessors;

    double At(double share, Func<Cost, double> part) => Costs.Select(part).Order().ElementAt((int)(Costs.Length * share));
}
