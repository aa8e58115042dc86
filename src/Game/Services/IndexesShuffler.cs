using Common;

namespace Services;

/// <summary>
/// Provides the orders in which the golden pool is played: first its own order, then three shuffled ones. They depend only on the
/// size of the pool, so they stay the same after a restart.
/// </summary>
public sealed class IndexesShuffler
{
    const int RotationsCount = 3;

    /// <summary>The parts of the seeds. Another value would change the order for players who are in the middle of it.</summary>
    const int SizeFactor = 31, SeedOffset = 16337;

    int[][] _shuffledIndexes = [];

    /// <summary>Returns the index in the pool of the level that is played at this position of an order.</summary>
    /// <param name="rotation">The number of the order; 0 for the pool's own.</param>
    /// <param name="index">The position in the order.</param>
    /// <param name="maxIndexes">The size of the pool.</param>
    public int GetMappedIndex(int rotation, int index, int maxIndexes)
    {
        if (rotation == 0)
            return index;
        EnsureInitialized(maxIndexes);
        return _shuffledIndexes[(rotation - 1) % RotationsCount][index];
    }

    void EnsureInitialized(int maxIndexes)
    {
        if (_shuffledIndexes is not [{ } first, ..] || first.Length != maxIndexes)
            _shuffledIndexes = [.. Enumerable.Range(0, RotationsCount).Select(rotation => CreateShuffledIndexes(maxIndexes, rotation))];
    }

    static int[] CreateShuffledIndexes(int maxIndexes, int rotation)
    {
        int[] indexes = [.. Enumerable.Range(0, maxIndexes)];
        new Random(rotation + maxIndexes * SizeFactor + SeedOffset).ShuffleFromEnd(indexes);
        return indexes;
    }
}
