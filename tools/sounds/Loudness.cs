/// <summary>
/// Measures the perceived loudness of sounds: high pitches are louder than low ones, and simultaneous sounds add up.
/// </summary>
static class Loudness
{
    const double WindowSeconds = 0.4, StepSeconds = 0.05;

    /// <summary>A value too small to matter. Added to others, as silence has no logarithm.</summary>
    const double Tiny = 1e-12;

    /// <summary>Returns the loudness of the loudest moment, in decibels relative to the maximum.</summary>
    public static double Loudest(params Recording[] channels) => Decibels(Moments(channels).Max());

    public static double Average(params Recording[] channels) => Decibels(Moments(channels).Average());

    /// <summary>Returns the level of the highest sample, in decibels relative to the maximum.</summary>
    public static double Peak(params Recording[] channels) =>
        20 * Math.Log10(channels.Max(channel => channel.Samples.Max(Math.Abs)) + Tiny);

    static double Decibels(double power) => 10 * Math.Log10(power + Tiny);

    /// <summary>Returns the perceived power of the sound, in windows that overlap.</summary>
    static IEnumerable<double> Moments(Recording[] channels)
    {
        // The silence added at the end lets even the shortest sound fill a window.
        var filtered = channels.Select(channel => new Recording(channel.Rate, channel.Seconds + WindowSeconds).Add(channel)
            .Filter(Filter.HighShelf(channel.Rate, 1500, 4)).Filter(Filter.HighPass(channel.Rate, 38, 0.5)).Samples).ToArray();
        var (window, step) = ((int)(WindowSeconds * channels[0].Rate), (int)(StepSeconds * channels[0].Rate));
        for (var start = 0; start + window <= filtered[0].Length; start += step)
            yield return filtered.Average(samples => samples.AsSpan(start, window).ToArray().Average(value => (double)value * value));
    }
}
