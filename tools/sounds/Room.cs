/// <summary>
/// Simulates the reverberation of a small wooden room, with eight delays that feed into each other and lose high frequencies each
/// time.
/// </summary>
sealed class Room(int rate, double fadeSeconds, double brightness = 3500)
{
    static readonly double[] DelaySeconds = [0.0127, 0.0149, 0.0173, 0.0197, 0.0229, 0.0263, 0.0307, 0.0351];

    /// <summary>Adds the room's reverberation to a sound, and lets it fade out.</summary>
    /// <param name="share">The loudness of the reverberation, as a share of the sound's.</param>
    public Recording Around(Recording dry, double share)
    {
        var sound = new Recording(rate, dry.IsLoop ? dry.Seconds : dry.Seconds + fadeSeconds) { IsLoop = dry.IsLoop }.Add(dry);
        return sound.Add(Reverberate(sound)[0], gain: share);
    }

    /// <summary>Returns only the reverberation, for the left and the right ear.</summary>
    public Recording[] Reverberate(Recording dry)
    {
        // In each delay, the oldest sample is read and then overwritten by the newest.
        var delays = DelaySeconds.Select(seconds => new double[(int)(seconds * rate)]).ToArray();
        // Makes the sound fade to a thousandth within the given time.
        var losses = DelaySeconds.Select(seconds => Math.Pow(10, -3 * seconds / fadeSeconds)).ToArray();
        var damping = 1 - Math.Exp(-2 * Math.PI * brightness / rate);
        var dulled = new double[delays.Length];
        var outputs = new double[delays.Length];
        // Low frequencies would only boom in such a small room.
        var highPass = Filter.HighPass(rate, 260);
        var (left, right) = (new Recording(rate, dry.Seconds), new Recording(rate, dry.Seconds));
        // The end of a loop reverberates in its beginning, so the first of two rounds only fills the delays.
        for (var round = dry.IsLoop ? 0 : 1; round < 2; round++)
            for (var i = 0; i < dry.Samples.Length; i++)
            {
                var input = highPass.Next(dry.Samples[i]);
                var sum = 0.0;
                for (var delay = 0; delay < delays.Length; delay++)
                {
                    var output = delays[delay][Place(i, delay)];
                    dulled[delay] += damping * (output - dulled[delay]);
                    outputs[delay] = losses[delay] * dulled[delay];
                    sum += outputs[delay];
                }
                // Each delay gets back its own output minus twice the average of all. This mixes them without making them louder.
                for (var delay = 0; delay < delays.Length; delay++)
                    delays[delay][Place(i, delay)] = input + outputs[delay] - sum * 2 / delays.Length;
                left.Samples[i] = (float)(outputs[0] - outputs[2] + outputs[4] - outputs[6]);
                right.Samples[i] = (float)(outputs[1] - outputs[3] + outputs[5] - outputs[7]);

                int Place(int sample, int delay) => (sample + round * dry.Samples.Length) % delays[delay].Length;
            }
        return [left, right];
    }
}
