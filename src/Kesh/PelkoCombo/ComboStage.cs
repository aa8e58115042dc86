namespace PelkoCombo;

/// <summary>A range of the combo's count, including both ends.</summary>
/// <param name="Timeout">The longest pause between two hits, in seconds.</param>
public readonly record struct ComboStage(int Min, int Max, float Timeout)
{
    public bool Contains(int count) => count >= Min && count <= Max;
}

/// <summary>The current count of the combo, and the statistics of its level.</summary>
/// <param name="MinRequirement">The count from which on the combo has started.</param>
/// <param name="Max">The highest count in this level.</param>
/// <param name="StartsCount">The number of combos that have started.</param>
public readonly record struct ComboStats(int Current, int MinRequirement, int Max, int StartsCount)
{
    public bool IsActive => Current >= MinRequirement;
}
