/// <summary>One channel of audio samples. Instruments create recordings, which can be mixed and modified.</summary>
sealed class Recording(int rate, double seconds)
{
    public int Rate => rate;
    public float[] Samples { get; private set; } = new float[(int)Math.Round(seconds * rate)];
    public double Seconds => Samples.Length / (double)rate;

    /// <summary>Whether the recording is a loop. Sounds that are added beyond its end then continue at its beginning.</summary>
    public bool IsLoop { get; init; }

    /// <summary>Creates a recording from the value at each time in seconds.</summary>
    public static Recording Of(int rate, double seconds, Func<double, double> valueAt)
    {
        var recording = new Recording(rate, seconds);
        for (var i = 0; i < recording.Samples.Length; i++)
            recording.Samples[i] = (float)valueAt(i / (double)rate);
        return recording;
    }

    /// <summary>Mixes another recording into this one, from this second on.</summary>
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

    /// <summary>Multiplies the samples with a gain that depends on the time.</summary>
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

    /// <summary>Fades the recording in and out, so that neither end clicks.</summary>
    public Recording Fade(double inSeconds, double outSeconds) =>
        Shape(time => Soft(time / inSeconds) * Soft((Seconds - time) / outSeconds));

    public Recording Reverse()
    {
        Array.Reverse(Samples);
        return this;
    }

    /// <summary>Changes the playback speed over time. The pitch changes with it.</summary>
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

    /// <summary>Removes the end of the recording from where it is too quiet to be heard.</summary>
    public Recording Trim()
    {
        const float Inaudible = 0.0006f;
        var last = Array.FindLastIndex(Samples, static value => Math.Abs(value) > Inaudible);
        Samples = Samples[..Math.Max(1, last + 1)];
        return this;
    }

    public Recording Filter(Filter filter)
    {
        for (var i = 0; i < Samples.Length; i++)
            Samples[i] = (float)filter.Next(Samples[i]);
        return this;
    }

    /// <summary>Returns the phase, in radians, that a frequency has at this second. It is measured in the sound that follows.</summary>
    public double PhaseOf(double hz, double at)
    {
        const double MeasuredSeconds = 0.2;
        var start = (int)Math.Round(at * rate);
        var (sine, cosine) = (0.0, 0.0);
        for (var i = 0; i < MeasuredSeconds * rate; i++)
        {
            var angle = 2 * Math.PI * hz * i / rate;
            sine += Samples[start + i] * Math.Sin(angle);
            cosine += Samples[start + i] * Math.Cos(angle);
        }
        return Math.Atan2(cosine, sine);
    }

    /// <summary>Returns a smooth transition from 0 at 0 to 1 at 1.</summary>
    public static double Soft(double share) => share >= 1 ? 1 : share <= 0 ? 0 : (1 - Math.Cos(share * Math.PI)) / 2;
}
