/// <summary>
/// The small wooden room in which everything is played. Eight long ways between its walls feed each other, a little duller
/// each time.
/// </summary>
sealed class Room(int rate, double fadeSeconds, double brightness = 3500)
{
    static readonly double[] WaySeconds = [0.0127, 0.0149, 0.0173, 0.0197, 0.0229, 0.0263, 0.0307, 0.0351];

    /// <summary>Lays the room's answer over a sound and lets it fade.</summary>
    public Recording Around(Recording dry, double share)
    {
        var sound = new Recording(rate, dry.IsLoop ? dry.Seconds : dry.Seconds + fadeSeconds) { IsLoop = dry.IsLoop }.Add(dry);
        return sound.Add(Answer(sound)[0], gain: share);
    }

    /// <summary>What comes back from the room, as the left and the right ear hear it.</summary>
    public Recording[] Answer(Recording dry)
    {
        var ways = WaySeconds.Select(seconds => new double[(int)(seconds * rate)]).ToArray();
        var losses = WaySeconds.Select(seconds => Math.Pow(10, -3 * seconds / fadeSeconds)).ToArray();
        var damping = 1 - Math.Exp(-2 * Math.PI * brightness / rate);
        var dulled = new double[ways.Length];
        var ends = new double[ways.Length];
        // Low pitches would only boom in a room this small.
        var heard = Filter.HighPass(rate, 260);
        var (left, right) = (new Recording(rate, dry.Seconds), new Recording(rate, dry.Seconds));
        // A loop's end sounds on in its beginning: the first round only fills the room.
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
                // Every wall throws back a share of all that arrives.
                for (var way = 0; way < ways.Length; way++)
                    ways[way][Place(i, way)] = input + ends[way] - sum * 2 / ways.Length;
                left.Samples[i] = (float)(ends[0] - ends[2] + ends[4] - ends[6]);
                right.Samples[i] = (float)(ends[1] - ends[3] + ends[5] - ends[7]);

                int Place(int sample, int way) => (sample + round * dry.Samples.Length) % ways[way].Length;
            }
        return [left, right];
    }
}
