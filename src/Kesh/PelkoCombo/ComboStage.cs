namespace PelkoCombo;

/// <summary>A stretch of the count. Both ends belong to it.</summary>
/// <param name="Timeout">In seconds: the longest pause between two hits.</param>
public readonly record struct ComboStage(int Min, int Max, float Timeout)
{
    public bool Contains(int count) => count >= Min && count <= Max;
}

/// <summary>How a combo has gone so far.</summary>
/// <param name="StartsCount">How often one has started.</param>
public readonly record struct ComboStats(int Current, int MinRequirement, int Max, int StartsCount)
{
    public bool IsActive => Current >= MinRequirement;
}
