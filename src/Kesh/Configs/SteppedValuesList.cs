using System.Globalization;

namespace Kesh.Configs;

/// <summary>
/// Values that hold for a number of steps each, as in "5,3;2,4": 5 for three steps, then 2. The last one holds for ever.
/// </summary>
public sealed class SteppedValuesList
{
    readonly SteppedValue[] _steps;

    /// <summary>
    /// Parses the steps. A part that can't be parsed adds none, and the value before it becomes 0: "5,3;x;2,4" gives 0 for three
    /// steps, then 2.
    /// </summary>
    public SteppedValuesList(int startStep, string? stepsString)
    {
        var pieces = (stepsString ?? "").Split(';', StringSplitOptions.RemoveEmptyEntries);
        _steps = new SteppedValue[pieces.Length];
        for (var i = 0; i < pieces.Length; i++)
        {
            var comma = pieces[i].IndexOf(',');
            if (comma < 0 || !TryParse(pieces[i].AsSpan(0, comma), out var value) || !TryParse(pieces[i].AsSpan(comma + 1), out var count))
                // Leaves an empty step, which begins at 0. So the indexer always goes on from the step before to this one, and
                // returns its value 0.
                continue;
            _steps[i] = new(startStep, value);
            startStep += count;
        }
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

    static bool TryParse(ReadOnlySpan<char> text, out int number) => int.TryParse(text, CultureInfo.InvariantCulture, out number);

    /// <summary>A value and the first step at which it holds.</summary>
    public readonly record struct SteppedValue(int Idx, int Value);
}
