namespace Kesh.Extensions;

public static class FloatExtensions
{
    /// <summary>Equal, or next to each other around zero.</summary>
    public static bool Aproximate(this float value, float other) => MathF.Abs(value - other) <= float.Epsilon;
}
