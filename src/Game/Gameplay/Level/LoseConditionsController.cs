using Kesh.Services;

namespace Gameplay.Level;

/// <summary>Holds the limits by which the current level can be lost.</summary>
public sealed class LoseConditionsController : IService
{
    BaseLoseCondition[] _conditions = [];

    /// <param name="conditions">The limits of the level; null for one that can't be lost.</param>
    public void SetConditions(params BaseLoseCondition?[]? conditions)
    {
        _conditions = [.. (conditions ?? []).OfType<BaseLoseCondition>()];
        foreach (var condition in _conditions)
            condition.Init();
    }

    public BaseLoseCondition? GetCondition(LoseConditionType type) => Array.Find(_conditions, condition => condition.ConditionType == type);

    /// <summary>Returns the remaining value of the first limit, or 0 if there is none.</summary>
    public int GetValue() => _conditions.FirstOrDefault()?.Value ?? 0;

    public bool IsLevelLost() => Array.Exists(_conditions, static condition => condition.IsLost());

    public void Cleanup()
    {
        foreach (var condition in _conditions)
            condition.DeInit();
        _conditions = [];
    }
}
