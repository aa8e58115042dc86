namespace Kesh.Extensions;

public static class FloatExtensions
{
    /// <summary>Whether they are equal, or differ by no more than the smallest number that there is.</summary>
    public static bool Aproximate(this float value, float other) => MathF.Abs(value - other) <= float.Epsilon;
}
