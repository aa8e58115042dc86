using Engine.Sound;

namespace EngineTests;

public sealed class LimiterTests
{
    const int Second = 48000;

    /// <summary>
    /// The largest changes of the gain between two samples. It falls quickly, but not in one step, and rises slowly.
    /// </summary>
    const float MaxFall = 0.01f, MaxRise = 0.00005f;

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(6)]
    public void LoudSoundsAreTurnedDownSmoothlyAndOthersStayUnchanged(int channels)
    {
        var mix = Enumerable.Range(0, 4 * Second).SelectMany(time => Enumerable.Range(1, channels).Select(channel => Level(time) / channel)).ToArray();
        var output = Limit(mix, channels);
        Assert.InRange(output.Max(Math.Abs), 0.99f * Limiter.Ceiling, 1.00001f * Limiter.Ceiling);

        var delay = Array.FindIndex(output, static sample => sample != 0);
        Assert.InRange(delay, 0, channels * Second / 100);
        var before = 1f;
        for (var i = 0; i < mix.Length - delay; i++)
        {
            var gain = output[i + delay] / mix[i];
            var isSameMoment = i % channels != 0;
            if (isSameMoment)
                Assert.Equal(before, gain, tolerance: 0.00001f);
            else
                Assert.InRange(gain - before, -MaxFall, MaxRise);
            if (i / channels is < Second / 2 or > 3 * Second)
                Assert.Equal(mix[i], output[i + delay]);
            before = gain;
        }
    }

    /// <summary>
    /// Returns the sample at this time. It is just below the ceiling, except for a burst of noise, a single loud sample soon
    /// after it, and another one while the gain is rising again.
    /// </summary>
    static float Level(int time)
    {
        var height = time switch
        {
            > Second and < Second + 5000 => 3,
            Second + 5100 or Second + 20001 => 4,
            _ => 0.99f * Limiter.Ceiling,
        };
        return time % 2 == 0 ? height : -height;
    }

    /// <summary>Runs the limiter over the samples in blocks of random length, as audio devices request them.</summary>
    static float[] Limit(float[] mix, int channels)
    {
        var output = mix.ToArray();
        var limiter = new Limiter();
        var random = new Random(1);
        for (var left = output.AsSpan(); left.Length > 0;)
        {
            var block = Math.Min(channels * random.Next(1, 1500), left.Length);
            limiter.Run(left[..block], channels);
            left = left[block..];
        }
        return output;
    }
}
