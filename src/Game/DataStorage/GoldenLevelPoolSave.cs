using Kesh.Infrastructure.Tools.PlayerPrefsWrapper;

namespace DataStorage;

/// <summary>
/// Stores how many of the usual levels the player has passed, and the positions in the golden pool that follows them. The pool is
/// played four times, each time in another order, which is called a rotation.
/// </summary>
public sealed class GoldenLevelPoolSave
{
    /// <summary>The number of usual levels that the player has passed.</summary>
    public PlayerPrefsInt HigherPassedUsualLevelIndex { get; } = new("Meta.LevelGPool.HigherPassedUsualLevelIndex", 0);

    /// <summary>The indexes of the usual levels that the player has skipped because they aren't downloaded yet.</summary>
    public PlayerPrefsSerializableList<int> MissingLevels { get; } = new("Meta.LevelGPool.MissingLevels");

    /// <summary>The indexes of skipped levels that have been downloaded since. They come before all others.</summary>
    public PlayerPrefsSerializableList<int> LateLevels { get; } = new("Meta.LevelGPool.LateLevels");

    public PlayerPrefsInt CurrentIndexR0 { get; } = new("Meta.LevelGPool.CurrentIndexR0", 0);
    public PlayerPrefsInt CurrentIndexR1 { get; } = new("Meta.LevelGPool.CurrentIndexR1", 0);
    public PlayerPrefsInt CurrentIndexR2 { get; } = new("Meta.LevelGPool.CurrentIndexR2", 0);
    public PlayerPrefsInt CurrentIndexR3 { get; } = new("Meta.LevelGPool.CurrentIndexR3", 0);

    /// <summary>
    /// Returns the saved value that holds the position in a rotation. Any number but 1, 2 and 3 returns that of rotation 0.
    /// </summary>
    /// <param name="rotationAmount">The number of the rotation, from 0 to 3.</param>
    public PlayerPrefsInt GetCurrentLevelIndexForRotation(int rotationAmount) => rotationAmount switch
    {
        1 => CurrentIndexR1,
        2 => CurrentIndexR2,
        3 => CurrentIndexR3,
        _ => CurrentIndexR0,
    };

    /// <summary>Returns the position in a rotation as a number, not as the saved value that holds it.</summary>
    public int GetCurrentIndexForRotation(int rotationAmount) => GetCurrentLevelIndexForRotation(rotationAmount).Value;

    public void IncrementIndexForRotation(int rotationAmount) => GetCurrentLevelIndexForRotation(rotationAmount).Value++;
}
