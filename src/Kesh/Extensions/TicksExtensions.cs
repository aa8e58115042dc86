namespace Kesh.Extensions;

/// <summary>Converts stored ticks to times.</summary>
public static class TicksExtensions
{
    /// <summary>The latest time that is returned. It leaves room for adding any duration.</summary>
    static readonly DateTime Latest = new(9000, 1, 1);

    /// <summary>Converts ticks to a time. Ticks out of range, as in a damaged file, give the nearest valid time.</summary>
    public static DateTime ToTime(this long ticks) => new(Math.Clamp(ticks, 0, Latest.Ticks));
}
