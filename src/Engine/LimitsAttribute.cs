using System.Collections;
using System.Globalization;

namespace Engine;

/// <summary>
/// Limits a number, or each number of a list, that people write in a file. A value out of
/// limits is ignored, as if it were missing.
/// </summary>
[AttributeUsage(AttributeTargets.Property)]
public sealed class LimitsAttribute(double min, double max = double.PositiveInfinity) : Attribute
{
    public bool Allow(object? value) => value switch
    {
        IEnumerable list => list.Cast<object?>().All(Allow),
        IConvertible number => IsWithin(Convert.ToDouble(number, CultureInfo.InvariantCulture)),
        _ => true,
    };

    public override string ToString() => double.IsFinite(max) ? $"from {min:0.##} to {max:0.##}" : $"at least {min:0.##}";

    bool IsWithin(double number) => number >= min && number <= max;
}
