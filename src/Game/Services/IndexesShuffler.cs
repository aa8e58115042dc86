using Common;

namespace Services;

/// <summary>
/// Provides the orders in which the golden pool is played: first its own order, then three shuffled ones. They depend only on the
/// size of the pool, so they stay the same after a restart.
/// </summary>
public sealed class IndexesShuffler
{
    const int RotationsCount = 3;
    const int SizeFactor = 31, SeedOffset = 16337;

    int[][] _shuffledIndexes = [];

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
        new SeededRandom(rotation + maxIndexes * SizeFactor + SeedOffset).Shuffle(indexes);
        return indexes;
    }
}
