namespace Gameplay.Level.Revedo.Boosters;

/// <summary>What a booster does when the player uses it.</summary>
public abstract class BoosterController
{
    /// <param name="cancellation">The player thinks better of it, or the level is over.</param>
    public abstract BoosterUsingResult TryUse(CancellationToken cancellation);

    /// <summary>Whether it may be used by a player who has none.</summary>
    public virtual bool CanUseForFree() => false;

    public virtual void Dispose() { }
}

/// <summary>A use that has begun.</summary>
/// <param name="SuccessTask">True once the booster has done its job. Only then is it paid for.</param>
/// <param name="UsingTask">Ends when nothing more is to be seen of it.</param>
public readonly record struct BoosterUsingResult(Task<bool> SuccessTask, Task UsingTask)
{
    public static readonly BoosterUsingResult True = FromBool(true), False = FromBool(false);

    public static BoosterUsingResult FromSuccessTask(Task<bool> successTask) => new(successTask, Task.CompletedTask);
    public static BoosterUsingResult FromBool(bool value) => FromSuccessTask(Task.FromResult(value));
}
