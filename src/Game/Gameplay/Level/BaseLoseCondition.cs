using DataStorage;
using Kesh.Services;
using Services.InfiniteMovesBooster;

namespace Gameplay.Level;

/// <summary>What the level gives a limited amount of. The rest is stored at each change, and taken up again when the level is resumed.</summary>
public abstract class BaseLoseCondition
{
    public abstract LoseConditionType ConditionType { get; }

    /// <summary>What is left.</summary>
    public abstract int Value { get; }

    protected static bool HasInfiniteMoves => GlobalServiceContainer.Get<InfiniteMovesService>() is { IsActive: true };

    public abstract bool IsLost();

    /// <summary>Begins with what is stored, or else with what the level gives.</summary>
    public abstract void SetupValue();

    public abstract void AddExtraValue(int value);

    public virtual void Init() { }
    public virtual void DeInit() { }

    protected static int StoredOr(int levelValue) => Data.Meta.RemainingLevelValue.Value is > 0 and var stored ? stored : levelValue;

    protected void Store() => Data.Meta.RemainingLevelValue.Value = Value;
}
