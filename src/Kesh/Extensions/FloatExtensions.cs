namespace Kesh.Extensions;

public static class FloatExtensions
{
    /// <summary>Whether the numbers are equal, or differ by at most <see cref="float.Epsilon"/>.</summary>
    public static bool Aproximate(this float value, float other) => MathF.Abs(value - other) <= float.Epsilon;
}
