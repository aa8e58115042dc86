namespace Kesh.Extensions;

/// <summary>Times that are stored as ticks.</summary>
public static class TicksExtensions
{
    /// <summary>Early enough for any duration to be added.</summary>
    static readonly DateTime Latest = new(9000, 1, 1);

    /// <summary>Damaged ticks give the nearest time that can be reckoned with.</summary>
    public static DateTime ToTime(this long ticks) => new(Math.Clamp(ticks, 0, Latest.Ticks));
}
