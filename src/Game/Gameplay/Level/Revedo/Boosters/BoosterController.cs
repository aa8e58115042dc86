namespace Gameplay.Level.Revedo.Boosters;

/// <summary>
/// Carries out a booster's effect when the player uses it. It may remove arrows, but not move or turn them: the level would start
/// again instead of being resumed.
/// </summary>
public abstract class BoosterController
{
    /// <summary>The maximum number of arrows that a use removes.</summary>
    public virtual int MaxRemoved => 0;

    /// <param name="cancellation">Cancelled when the player deselects the booster or the level ends.</param>
    public abstract BoosterUsingResult TryUse(CancellationToken cancellation);

    /// <summary>Whether the booster can be used without spending one.</summary>
    public virtual bool CanUseForFree() => false;

    public virtual void Dispose() { }
}

/// <summary>The tasks of a booster's use that has started.</summary>
/// <param name="SuccessTask">Returns true when the booster has worked. Only then is one spent.</param>
/// <param name="UsingTask">Completes when the booster's effects have ended.</param>
public readonly record struct BoosterUsingResult(Task<bool> SuccessTask, Task UsingTask)
{
    public static readonly BoosterUsingResult True = FromBool(true), False = FromBool(false);

    public static BoosterUsingResult FromSuccessTask(Task<bool> successTask) => new(successTask, Task.CompletedTask);
    public static BoosterUsingResult FromBool(bool value) => FromSuccessTask(Task.FromResult(value));
}
