namespace Common;

/// <summary>
/// Generates random numbers that are always the same for the same seed, on every machine: the order of levels and the colours of
/// arrows depend on that, and <see cref="Random"/> doesn't promise it. This is Knuth's subtractive generator.
/// </summary>
public sealed class SeededRandom
{
    const int Largest = int.MaxValue, SeedConstant = 161803398;
    const int Length = 55, Stride = 21, Offset = 30;

    /// <summary>The state of the generator. The element at index 0 is never used.</summary>
    readonly int[] _table = new int[Length + 1];

    int _first, _second = Stride;

    public SeededRandom(int seed)
    {
        var last = SeedConstant - (seed == int.MinValue ? Largest : Math.Abs(seed));
        _table[Length] = last;
        var next = 1;
        for (var i = 1; i < Length; i++)
        {
            var index = Stride * i % Length;
            _table[index] = next;
            next = Difference(last, next);
            last = _table[index];
        }
        for (var pass = 0; pass < 4; pass++)
            for (var i = 1; i <= Length; i++)
                _table[i] = Difference(_table[i], _table[1 + (i + Offset) % Length]);
    }

    /// <summary>Returns a random integer that is at least 0 and less than the bound.</summary>
    public int Next(int below)
    {
        _first = _first % Length + 1;
        _second = _second % Length + 1;
        var draw = _table[_first] - _table[_second];
        if (draw == Largest)
            draw--;
        if (draw < 0)
            draw += Largest;
        _table[_first] = draw;
        return (int)(draw * (1.0 / Largest) * below);
    }

    public void Shuffle<T>(IList<T> items)
    {
        for (var i = items.Count - 1; i > 0; i--)
        {
            var j = Next(i + 1);
            (items[i], items[j]) = (items[j], items[i]);
        }
    }

    static int Difference(int a, int b)
    {
        var difference = unchecked(a - b);
        return difference < 0 ? difference + Largest : difference;
    }
}
