namespace Kesh.Extensions;

/// <summary>Times that are stored as ticks.</summary>
public static class TicksExtensions
{
    /// <summary>There is room behind it for whatever is to be added.</summary>
    static readonly DateTime Latest = new(9000, 1, 1);

    /// <summary>Ticks that are damaged give the nearest time that one can reckon with.</summary>
    public static DateTime ToTime(this long ticks) => new(Math.Clamp(ticks, 0, Latest.Ticks));
}
