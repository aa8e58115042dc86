namespace Engine;

public readonly record struct ColorKey(float Time, Color Color);
public readonly record struct AlphaKey(float Time, float Alpha);

/// <summary>Colours and opacities over a time from 0 to 1, with separate keys for each.</summary>
public sealed class Gradient
{
    /// <summary>The keys of the colours, sorted by time. Their alpha is ignored.</summary>
    public ColorKey[] Colors { get; set; } = [new(0, Color.White)];

    /// <summary>The keys of the opacity, sorted by time.</summary>
    public AlphaKey[] Alphas { get; set; } = [new(0, 1)];

    public static Gradient Of(Color from, Color to) =>
        new() { Colors = [new(0, from), new(1, to)], Alphas = [new(0, from.A), new(1, to.A)] };

    public Gradient Copy() => new() { Colors = [.. Colors], Alphas = [.. Alphas] };

    public Color Evaluate(float time)
    {
        time = Math.Clamp(time, 0, 1);
        return ColorAt(time).WithAlpha(AlphaAt(time));
    }

    Color ColorAt(float time)
    {
        if (Colors.Length == 0)
            return Color.White;
        // A plain loop, as a search with a lambda would allocate memory for each of many particles in every frame.
        var next = 0;
        while (next < Colors.Length && Colors[next].Time <= time)
            next++;
        if (next == 0 || next == Colors.Length)
            return Colors[next == 0 ? 0 : ^1].Color;
        var (a, b) = (Colors[next - 1], Colors[next]);
        return Color.Lerp(a.Color, b.Color, (time - a.Time) / (b.Time - a.Time));
    }

    float AlphaAt(float time)
    {
        if (Alphas.Length == 0)
            return 1;
        var next = 0;
        while (next < Alphas.Length && Alphas[next].Time <= time)
            next++;
        if (next == 0 || next == Alphas.Length)
            return Alphas[next == 0 ? 0 : ^1].Alpha;
        var (a, b) = (Alphas[next - 1], Alphas[next]);
        return a.Alpha + (b.Alpha - a.Alpha) * (time - a.Time) / (b.Time - a.Time);
    }
}
