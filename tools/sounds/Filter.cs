/// <summary>
/// An audio filter with two poles, which processes one sample at a time. The formulas are the usual ones for such filters, known
/// from the Audio EQ Cookbook.
/// </summary>
sealed class Filter
{
    /// <summary>The q with which a filter amplifies no frequency near its limit.</summary>
    const double FlatQ = 0.707;

    readonly double _b0, _b1, _b2, _a1, _a2;
    double _x1, _x2, _y1, _y2;

    Filter(double b0, double b1, double b2, double a0, double a1, double a2) =>
        (_b0, _b1, _b2, _a1, _a2) = (b0 / a0, b1 / a0, b2 / a0, a1 / a0, a2 / a0);

    public static Filter LowPass(int rate, double hz, double q = FlatQ)
    {
        var (cos, alpha) = Turn(rate, hz, q);
        return new((1 - cos) / 2, 1 - cos, (1 - cos) / 2, 1 + alpha, -2 * cos, 1 - alpha);
    }

    public static Filter HighPass(int rate, double hz, double q = FlatQ)
    {
        var (cos, alpha) = Turn(rate, hz, q);
        return new((1 + cos) / 2, -1 - cos, (1 + cos) / 2, 1 + alpha, -2 * cos, 1 - alpha);
    }

    /// <summary>Creates a filter that keeps one frequency and reduces all others, more strongly for a higher q.</summary>
    public static Filter BandPass(int rate, double hz, double q)
    {
        var (cos, alpha) = Turn(rate, hz, q);
        return new(alpha, 0, -alpha, 1 + alpha, -2 * cos, 1 - alpha);
    }

    /// <summary>Creates a filter that amplifies the frequencies around this one.</summary>
    public static Filter Peak(int rate, double hz, double q, double decibels)
    {
        var (cos, alpha) = Turn(rate, hz, q);
        var raise = Math.Pow(10, decibels / 40);
        return new(1 + alpha * raise, -2 * cos, 1 - alpha * raise, 1 + alpha / raise, -2 * cos, 1 - alpha / raise);
    }

    /// <summary>Creates a filter that amplifies all frequencies above this one.</summary>
    public static Filter HighShelf(int rate, double hz, double decibels)
    {
        var (cos, alpha) = Turn(rate, hz, FlatQ);
        var a = Math.Pow(10, decibels / 40);
        var slope = 2 * Math.Sqrt(a) * alpha;
        return new(a * (a + 1 + (a - 1) * cos + slope), -2 * a * (a - 1 + (a + 1) * cos), a * (a + 1 + (a - 1) * cos - slope),
            a + 1 - (a - 1) * cos + slope, 2 * (a - 1 - (a + 1) * cos), a + 1 - (a - 1) * cos - slope);
    }

    /// <summary>Returns the filtered value of the next sample.</summary>
    public double Next(double x)
    {
        var y = _b0 * x + _b1 * _x1 + _b2 * _x2 - _a1 * _y1 - _a2 * _y2;
        (_x2, _x1, _y2, _y1) = (_x1, x, _y1, y);
        return y;
    }

    static (double Cos, double Alpha) Turn(int rate, double hz, double q)
    {
        var turn = 2 * Math.PI * hz / rate;
        return (Math.Cos(turn), Math.Sin(turn) / (2 * q));
    }
}
