/// <summary>Synthesises instruments at one sample rate. The same seed always gives the same samples.</summary>
sealed partial class Studio(int rate, int seed)
{
    readonly Random _chance = new(seed);

    /// <summary>The highest frequency to create, a little below the half of the sample rate that samples can hold.</summary>
    double MaxHz => 0.45 * rate;

    public double Between(double from, double to) => from + (to - from) * _chance.NextDouble();

    /// <summary>
    /// Creates the sound of a struck object that rings at several frequencies, each of which fades at its own speed.
    /// </summary>
    public Recording Ring(double seconds, params ReadOnlySpan<Mode> modes)
    {
        var ring = new Recording(rate, seconds);
        foreach (var (hz, gain, fadeSeconds, phase) in modes)
        {
            if (hz > MaxHz)
                continue;
            ring.Add(Recording.Of(rate, seconds, time => gain * Math.Sin(2 * Math.PI * hz * time + phase) * Math.Exp(-time / fadeSeconds)));
        }
        return ring;
    }

    public Recording Noise(double seconds) => Recording.Of(rate, seconds, _ => 2 * _chance.NextDouble() - 1);

    /// <summary>Creates noise around a frequency that can change over time. The width is a share of the frequency.</summary>
    public Recording Breath(double seconds, Func<double, double> hzAt, double width)
    {
        // A state variable filter, as it stays stable while its frequency changes.
        double bandState = 0, lowState = 0;
        return Recording.Of(rate, seconds, time =>
        {
            var tuning = Math.Tan(Math.PI * Math.Min(hzAt(time), MaxHz) / rate);
            var noise = 2 * _chance.NextDouble() - 1;
            var band = (bandState + tuning * (noise - lowState)) / (1 + tuning * (tuning + width));
            var low = lowState + tuning * band;
            bandState = 2 * band - bandState;
            lowState = 2 * low - lowState;
            return width * band;
        });
    }
}

/// <summary>
/// A frequency at which an object rings, with the time in which it fades to a third. An object that was at rest starts at phase 0.
/// </summary>
readonly record struct Mode(double Hz, double Gain, double FadeSeconds, double Phase = 0);
