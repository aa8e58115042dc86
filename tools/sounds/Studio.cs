/// <summary>Instruments that all play at one rate. The same seed makes the same sounds to the last sample.</summary>
sealed partial class Studio(int rate, int seed)
{
    readonly Random _chance = new(seed);

    public double Between(double from, double to) => from + (to - from) * _chance.NextDouble();

    /// <summary>Something struck that rings in several pitches at once, each fading at its own pace.</summary>
    public Recording Ring(double seconds, params ReadOnlySpan<Mode> modes)
    {
        var ring = new Recording(rate, seconds);
        foreach (var (hz, gain, fadeSeconds) in modes)
        {
            if (hz > 0.45 * rate)
                continue;
            // They start at zero, as the thing was at rest.
            ring.Add(Recording.Of(rate, seconds, time => gain * Math.Sin(2 * Math.PI * hz * time) * Math.Exp(-time / fadeSeconds)));
        }
        return ring;
    }

    public Recording Noise(double seconds) => Recording.Of(rate, seconds, _ => 2 * _chance.NextDouble() - 1);

    /// <summary>Noise around a pitch that may wander; the width is a share of the pitch.</summary>
    public Recording Breath(double seconds, Func<double, double> hzAt, double width)
    {
        // A filter that stays sound while its pitch changes.
        double first = 0, second = 0;
        return Recording.Of(rate, seconds, time =>
        {
            var g = Math.Tan(Math.PI * Math.Min(hzAt(time), 0.45 * rate) / rate);
            var band = (first + g * (2 * _chance.NextDouble() - 1 - second)) / (1 + g * (g + width));
            var low = second + g * band;
            first = 2 * band - first;
            second = 2 * low - second;
            return width * band;
        });
    }
}

/// <summary>One pitch of a thing that rings, and after how long it has faded to a third.</summary>
readonly record struct Mode(double Hz, double Gain, double FadeSeconds);
