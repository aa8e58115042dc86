namespace Benchmark;

/// <summary>What it cost to do something once: time, the time of all processors, and memory that the garbage collector has to take back.</summary>
readonly record struct Cost(double Milliseconds, double Processors, double Kilobytes);

/// <summary>What something cost each time.</summary>
/// <param name="MostMilliseconds">The median must not be above.</param>
/// <param name="MostKilobytes">The median must not be above.</param>
sealed record Measure(string Name, Cost[] Costs, double MostMilliseconds, double MostKilobytes = double.PositiveInfinity)
{
    public double Median => At(0.5, static cost => cost.Milliseconds);

    /// <summary>95 of 100 were faster.</summary>
    public double Slow => At(0.95, static cost => cost.Milliseconds);

    /// <summary>The time of all processors, on the average: what the machine can't do meanwhile.</summary>
    public double Processors => Costs.Average(static cost => cost.Processors);

    public double Kilobytes => At(0.5, static cost => cost.Kilobytes);

    /// <summary>The average must not be above.</summary>
    public double MostProcessors { get; init; } = double.PositiveInfinity;

    public bool IsGood => Median <= MostMilliseconds && Kilobytes <= MostKilobytes && Processors <= MostProcessors;

    double At(double share, Func<Cost, double> part) => Costs.Select(part).Order().ElementAt((int)(Costs.Length * share));
}
