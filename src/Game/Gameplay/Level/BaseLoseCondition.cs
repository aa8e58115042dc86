using DataStorage;
using Kesh.Services;
using Services.InfiniteMovesBooster;

namespace Gameplay.Level;

/// <summary>
/// A limit by which the level can be lost. The remaining value is stored at each change and restored when the level is resumed.
/// </summary>
public abstract class BaseLoseCondition
{
    public abstract LoseConditionType ConditionType { get; }

    /// <summary>The remaining moves, seconds or stars.</summary>
    public abstract int Value { get; }

    /// <summary>The remaining value as the player sees it.</summary>
    public virtual int ShownValue => Value;

    protected static bool HasInfiniteMoves => GlobalServiceContainer.Get<InfiniteMovesService>() is { IsActive: true };

    public abstract bool IsLost();

    /// <summary>Restores the stored value, or starts with that of the level if there is none.</summary>
    public abstract void SetupValue();

    public abstract void AddExtraValue(int value);

    public virtual void Init() { }
    public virtual void DeInit() { }

    /// <summary>Returns the stored value, or that of the level, but at least 1: the level would otherwise be lost from the start.</summary>
    protected static int StoredOr(int levelValue) => Data.Meta.RemainingLevelValue.Value is > 0 and var stored ? stored : Math.Max(levelValue, 1);

    /// <summary>Stores the remaining value as the player sees it: 0 means that the level is lost.</summary>
    protected virtual void Store() => Data.Meta.RemainingLevelValue.Value = ShownValue;
}
