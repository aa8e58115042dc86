using System.Globalization;

namespace Kesh.Extensions;

public static class IntExtensions
{
    static readonly NumberFormatInfo Spaced = new() { NumberGroupSeparator = "\u00a0", NumberDecimalDigits = 0 };

    /// <summary>
    /// Formats a number for the player, with a no-break space between thousands: in half of the languages, a comma or a point
    /// there would look like a decimal separator.
    /// </summary>
    public static string Grouped(this int number) => number.ToString("N", Spaced);
}
