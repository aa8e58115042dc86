sealed partial class Studio
{
    // The modes of each ring have a frequency, a gain, and the seconds in which they fade to a third.

    /// <summary>The clear ring of a thumb piano's tine, without the initial knock. It starts at this phase, in radians.</summary>
    public Recording Tine(double hz, double phase)
    {
        var fade = 0.24 * Math.Pow(440 / hz, 0.5);
        return Ring(2, new(hz, 1, fade, phase), new(hz * 2.003, 0.05, fade * 0.5)).Fade(0.004, 0.1);
    }

    /// <summary>A small bell struck with felt.</summary>
    public Recording Bell(double hz, double seconds) => Ring(seconds,
        new(hz, 1, 0.42), new(hz * 1.004, 0.35, 0.38), new(hz * 2.0, 0.18, 0.2), new(hz * 2.76, 0.22, 0.12), new(hz * 5.4, 0.06, 0.04))
        .Fade(0.004, 0.05);

    /// <summary>A piece of hard wood that is struck.</summary>
    public Recording Wood(double hz, double fadeSeconds, double seconds) => Ring(seconds,
        new(hz, 1, fadeSeconds), new(hz * 1.58, 0.5, fadeSeconds * 0.6), new(hz * 2.42, 0.3, fadeSeconds * 0.4), new(hz * 3.9, 0.12, fadeSeconds * 0.25))
        .Add(Breath(0.006, _ => hz * 2, width: 1.2).Fade(0.0005, 0.005), gain: 0.3)
        .Fade(0.0006, 0.01);

    /// <summary>A pebble on a stone.</summary>
    public Recording Pebble(double hz, double seconds) => Ring(seconds,
        new(hz, 1, 0.011), new(hz * 1.87, 0.6, 0.008), new(hz * 2.93, 0.4, 0.005), new(hz * 4.1, 0.2, 0.003), new(420, 0.35, 0.012))
        .Add(Breath(0.004, _ => hz * 1.5, width: 1.5).Fade(0.0004, 0.003), gain: 0.4)
        .Fade(0.0005, 0.01);

    /// <summary>A drum. Its skin is tightest when it is struck, so the pitch falls a little afterwards.</summary>
    public Recording Drum(double hz, double fadeSeconds, double seconds)
    {
        return Skin(1, 1, 1).Add(Skin(1.59, 0.6, 0.6)).Add(Skin(2.14, 0.45, 0.45)).Add(Skin(2.65, 0.3, 0.35)).Add(Skin(3.6, 0.2, 0.25))
            .Add(Breath(0.05, _ => 420, width: 1.2).Fade(0.002, 0.045), gain: 0.9)
            .Fade(0.003, 0.05);

        Recording Skin(double ratio, double gain, double length) => Recording.Of(rate, seconds, time =>
            gain * Math.Sin(2 * Math.PI * hz * ratio * (time + 0.012 * (1 - Math.Exp(-time / 0.04)))) * Math.Exp(-time / (fadeSeconds * length)));
    }
}
