namespace Kesh.EngineExtensions;

public static class IndexUtils
{
    /// <summary>
    /// Maps an index beyond the end of a list into the list, by repeating the elements from <paramref name="indexLoopFrom"/> on.
    /// </summary>
    public static int GetLoopedIndex(int index, int length, int indexLoopFrom)
    {
        ArgumentOutOfRangeException.ThrowIfNegativeOrZero(length);
        if (index < length)
            return index;
        var from = Math.Clamp(indexLoopFrom, 0, length - 1);
        return from + (index - length) % (length - from);
    }
}
