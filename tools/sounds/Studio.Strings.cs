sealed partial class Studio
{
    /// <summary>
    /// Creates the sound of a plucked string: repeats the string's initial shape, which loses high frequencies each time. For a
    /// pitch of 440 Hz, it is repeated 440 times a second.
    /// </summary>
    /// <param name="hz">The string's pitch, in Hz.</param>
    /// <param name="seconds">The length of the recording.</param>
    /// <param name="ringSeconds">The time in which the sound fades to a thousandth.</param>
    /// <param name="brightness">
    /// The frequency above which the pluck gets weaker, in Hz: 1,500 for a thumb, 6,000 for a nail.
    /// </param>
    /// <param name="softness">How fast high frequencies fade, from 0 to 0.5: 0.1 for steel, 0.4 for nylon.</param>
    /// <param name="place">The point at which the string is plucked, as a share of its length.</param>
    public Recording Pluck(double hz, double seconds, double ringSeconds, double brightness, double softness = 0.35, double place = 0.2)
    {
        // The number of samples after which the wave repeats: 72.7 for 440 Hz at a rate of 32,000. Without the fraction, high notes
        // would be out of tune. So the shape is shorter, and two filters delay it by the rest: the softening, and then the tuning.
        var period = rate / hz;
        // With a smaller delay, the tuning filter itself would ring.
        const double MinTuningDelay = 0.2;
        // The softening delays the wave by as many samples as softness says, such as 0.35.
        var length = (int)(period - softness - MinTuningDelay);
        var tuningDelay = period - softness - length;
        var tuning = (1 - tuningDelay) / (1 + tuningDelay);
        var loss = Math.Pow(10, -3 / (hz * ringSeconds));

        var wave = PluckedShape(length, hz, brightness, place);
        double lastValue = 0, lastSoftened = 0, tuned = 0;
        return Recording.Of(rate, seconds, time =>
        {
            var at = (int)Math.Round(time * rate) % length;
            var value = wave[at];
            var softened = loss * ((1 - softness) * value + softness * lastValue);
            tuned = tuning * (softened - tuned) + lastSoftened;
            (lastValue, lastSoftened) = (value, softened);
            wave[at] = tuned;
            return value;
        }).Fade(0.0008, 0.02);
    }

    /// <summary>
    /// Returns the string's initial shape, with the same loudness for all parameters. Frequencies that have a node at the plucked
    /// point are missing.
    /// </summary>
    double[] PluckedShape(int length, double hz, double brightness, double place)
    {
        var shape = new double[length];
        for (var pitch = 1; pitch * hz < MaxHz && pitch < length / 2; pitch++)
        {
            var gain = Math.Abs(Math.Sin(Math.PI * pitch * place)) / pitch / (1 + Math.Pow(pitch * hz / brightness, 2));
            var start = Between(-0.8, 0.8);
            for (var i = 0; i < length; i++)
                shape[i] += gain * Math.Sin(2 * Math.PI * pitch * i / length + start);
        }
        var loudness = Math.Sqrt(shape.Average(value => value * value));
        return [.. shape.Select(value => value / loudness)];
    }

    /// <summary>
    /// Creates the sound of a soft nylon guitar: two nearly equal strings, which fade at different speeds, in a wooden body.
    /// </summary>
    public Recording Guitar(double hz, double seconds, double strength = 0.6)
    {
        var brightness = 900 + 2200 * strength;
        var ring = 4.5 * Math.Pow(110 / hz, 0.45);
        return Pluck(hz, seconds, ring, brightness, softness: 0.42, place: 0.28)
            .Add(Pluck(hz * 1.0006, seconds, ring * 0.5, brightness, softness: 0.42, place: 0.2), gain: 0.5)
            .Add(Breath(0.02, _ => 1700, width: 1).Fade(0.002, 0.018), gain: 0.3 * strength)
            .Filter(Filter.Peak(rate, 105, q: 2, decibels: 2))
            .Filter(Filter.Peak(rate, 215, q: 3, decibels: 1.5))
            .Filter(Filter.Peak(rate, 410, q: 3, decibels: 2))
            .Filter(Filter.LowPass(rate, 4500));
    }

    public Recording Harp(double hz, double seconds, double strength = 0.7) =>
        Pluck(hz, seconds, 3.5 * Math.Pow(440 / hz, 0.5), 1800 + 2600 * strength, softness: 0.22, place: 0.45)
            .Filter(Filter.Peak(rate, 260, q: 1.5, decibels: 3));

    /// <summary>
    /// Creates the sound of a bowed string that swells. Its high frequencies start a little later than the low ones.
    /// </summary>
    public Recording Bow(double seconds, Func<double, double> hzAt, double swellSeconds)
    {
        const int Pitches = 9;
        var phase = 0.0;
        return Recording.Of(rate, seconds, time =>
        {
            var vibrato = 0.003 * Math.Sin(2 * Math.PI * 5.2 * time) * Recording.Soft(time / swellSeconds);
            phase += 2 * Math.PI * hzAt(time) * (1 + vibrato) / rate;
            var sum = 0.0;
            for (var i = 1; i <= Pitches; i++)
                sum += Math.Sin(i * phase) / Math.Pow(i, 1.5) * Recording.Soft(time / (swellSeconds * (0.7 + 0.1 * i)));
            return sum;
        }).Add(Breath(seconds, _ => 2200, width: 1).Shape(time => 0.05 * Recording.Soft(time / swellSeconds)));
    }
}
