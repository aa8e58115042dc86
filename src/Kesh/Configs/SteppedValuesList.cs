using System.Globalization;

namespace Kesh.Configs;

/// <summary>
/// Values that hold for a number of steps each, as in "5,3;2,4": 5 for three steps, then 2. The last one holds for ever.
/// </summary>
public sealed class SteppedValuesList
{
    readonly List<SteppedValue> _steps = [];

    /// <param name="startStep">The step at which the first value begins.</param>
    public SteppedValuesList(int startStep, string? stepsString)
    {
        foreach (var part in (stepsString ?? "").Split(';', StringSplitOptions.RemoveEmptyEntries))
            if (TryParse(part, out var value, out var count))
            {
                _steps.Add(new(startStep, value));
                startStep += count;
            }
            else if (_steps.Count > 0)
                // An invalid part makes the value before it invalid too: "5,3;x;2,4" means 0 for three steps, then 2.
                _steps[^1] = _steps[^1] with { Value = 0 };
    }

    /// <summary>The value at a step; 0 before the first.</summary>
    public int this[int idx]
    {
        get
        {
            var value = 0;
            foreach (var step in _steps)
            {
                if (step.Idx > idx)
                    break;
                value = step.Value;
            }
            return value;
        }
    }

    public static bool IsValid(string steps) => steps.Split(';', StringSplitOptions.RemoveEmptyEntries).All(static part => TryParse(part, out _, out _));

    static bool TryParse(string part, out int value, out int count)
    {
        (value, count) = (0, 0);
        return part.Split(',') is [var valueText, var countText]
            && int.TryParse(valueText, CultureInfo.InvariantCulture, out value)
            && int.TryParse(countText, CultureInfo.InvariantCulture, out count);
    }

    /// <summary>A value and the first step at which it holds.</summary>
    public readonly record struct SteppedValue(int Idx, int Value);
}
