/// <summary>
/// Simulates the reverberation of a small wooden room, with eight delays that feed into each other and lose high frequencies each
/// time.
/// </summary>
sealed class Room(int rate, double fadeSeconds, double brightness = 3500)
{
    static readonly double[] WaySeconds = [0.0127, 0.0149, 0.0173, 0.0197, 0.0229, 0.0263, 0.0307, 0.0351];

    /// <summary>Adds the room's reverberation to a sound, and lets it fade out.</summary>
    public Recording Around(Recording dry, double share)
    {
        var sound = new Recording(rate, dry.IsLoop ? dry.Seconds : dry.Seconds + fadeSeconds) { IsLoop = dry.IsLoop }.Add(dry);
        return sound.Add(Answer(sound)[0], gain: share);
    }

    /// <summary>Returns only the reverberation, for the left and the right ear.</summary>
    public Recording[] Answer(Recording dry)
    {
        var ways = WaySeconds.Select(seconds => new double[(int)(seconds * rate)]).ToArray();
        var losses = WaySeconds.Select(seconds => Math.Pow(10, -3 * seconds / fadeSeconds)).ToArray();
        var damping = 1 - Math.Exp(-2 * Math.PI * brightness / rate);
        var dulled = new double[ways.Length];
        var ends = new double[ways.Length];
        // Low frequencies would only boom in such a small room.
        var heard = Filter.HighPass(rate, 260);
        var (left, right) = (new Recording(rate, dry.Seconds), new Recording(rate, dry.Seconds));
        // The end of a loop reverberates in its beginning, so the first of two rounds only fills the delays.
        for (var round = dry.IsLoop ? 0 : 1; round < 2; round++)
            for (var i = 0; i < dry.Samples.Length; i++)
            {
                var input = heard.Next(dry.Samples[i]);
                var sum = 0.0;
                for (var way = 0; way < ways.Length; way++)
                {
                    var end = ways[way][Place(i, way)];
                    dulled[way] += damping * (end - dulled[way]);
                    ends[way] = losses[way] * dulled[way];
                    sum += ends[way];
                }
                // Each delay gets back a share of the sum of all outputs.
                for (var way = 0; way < ways.Length; way++)
                    ways[way][Place(i, way)] = input + ends[way] - sum * 2 / ways.Length;
                left.Samples[i] = (float)(ends[0] - ends[2] + ends[4] - ends[6]);
                right.Samples[i] = (float)(ends[1] - ends[3] + ends[5] - ends[7]);

                int Place(int sample, int way) => (sample + round * dry.Samples.Length) % ways[way].Length;
            }
        return [left, right];
    }
}
