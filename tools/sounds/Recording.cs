/// <summary>One channel of a sound in the making. Instruments give new ones; they are laid over each other and shaped.</summary>
sealed class Recording(int rate, double seconds)
{
    public int Rate => rate;
    public float[] Samples { get; private set; } = new float[(int)Math.Round(seconds * rate)];
    public double Seconds => Samples.Length / (double)rate;

    /// <summary>What is laid over its end comes in again at its beginning.</summary>
    public bool IsLoop { get; init; }

    public static Recording Of(int rate, double seconds, Func<double, double> valueAt)
    {
        var recording = new Recording(rate, seconds);
        for (var i = 0; i < recording.Samples.Length; i++)
            recording.Samples[i] = (float)valueAt(i / (double)rate);
        return recording;
    }

    /// <summary>Lays another one over it.</summary>
    public Recording Add(Recording other, double at = 0, double gain = 1)
    {
        var start = (int)Math.Round(at * rate);
        for (var i = 0; i < other.Samples.Length; i++)
        {
            var place = start + i;
            if (IsLoop)
                place = (place % Samples.Length + Samples.Length) % Samples.Length;
            if (place >= 0 && place < Samples.Length)
                Samples[place] += (float)(gain * other.Samples[i]);
        }
        return this;
    }

    /// <summary>Multiplies it by a value for each time.</summary>
    public Recording Shape(Func<double, double> gainAt)
    {
        for (var i = 0; i < Samples.Length; i++)
            Samples[i] *= (float)gainAt(i / (double)rate);
        return this;
    }

    public Recording Amplify(double decibels)
    {
        var gain = Math.Pow(10, decibels / 20);
        return Shape(_ => gain);
    }

    /// <summary>Begins and ends at rest, so that neither end clicks.</summary>
    public Recording Fade(double inSeconds, double outSeconds) =>
        Shape(time => Soft(time / inSeconds) * Soft((Seconds - time) / outSeconds));

    public Recording Reverse()
    {
        Array.Reverse(Samples);
        return this;
    }

    /// <summary>Plays it at a changing speed, as a slowing tape does: the pitch follows.</summary>
    public Recording Bend(Func<double, double> speedAt)
    {
        var bent = new float[Samples.Length];
        var place = 0.0;
        for (var i = 0; i < bent.Length && place < Samples.Length - 1; i++)
        {
            var before = (int)place;
            bent[i] = float.Lerp(Samples[before], Samples[before + 1], (float)(place - before));
            place += speedAt(i / (double)rate);
        }
        Samples = bent;
        return this;
    }

    /// <summary>Cuts off what is too quiet to be heard at the end.</summary>
    public Recording Trim()
    {
        var last = Array.FindLastIndex(Samples, value => Math.Abs(value) > 0.0006);
        Samples = Samples[..Math.Max(1, last + 1)];
        return this;
    }

    public Recording Filter(Filter filter)
    {
        for (var i = 0; i < Samples.Length; i++)
            Samples[i] = (float)filter.Next(Samples[i]);
        return this;
    }

    /// <summary>0 at 0, 1 from 1 on, without a corner.</summary>
    public static double Soft(double share) => share >= 1 ? 1 : share <= 0 ? 0 : (1 - Math.Cos(share * Math.PI)) / 2;
}
