using System.Globalization;

namespace Kesh.Extensions;

public static class IntExtensions
{
    static readonly NumberFormatInfo Spaced = new() { NumberGroupSeparator = "\u00a0", NumberDecimalDigits = 0 };

    /// <summary>Writes the number for the player, with a no-break space between thousands: half of the languages take a comma or a point there for a decimal one.</summary>
    public static string Grouped(this int number) => number.ToString("N", Spaced);
}
