namespace Kesh.EngineExtensions;

public static class IndexUtils
{
    /// <summary>Past its end a list goes on from <paramref name="indexLoopFrom"/>, again and again.</summary>
    public static int GetLoopedIndex(int index, int length, int indexLoopFrom)
    {
        ArgumentOutOfRangeException.ThrowIfNegativeOrZero(length);
        if (index < length)
            return index;
        var from = Math.Clamp(indexLoopFrom, 0, length - 1);
        return from + (index - length) % (length - from);
    }
}
