using Kesh.Services;

namespace Gameplay.Level;

/// <summary>A score before and after a change.</summary>
public readonly record struct ScoreChangeArgs(int OldValue, int NewValue)
{
    public int GetDelta() => NewValue - OldValue;
}

/// <summary>The score of the current level, for those components that only show it.</summary>
public interface IReadOnlyScore
{
    bool HasMaxValue { get; }
    bool HasMinValue { get; }
    int MaxValue { get; }
    int MinValue { get; }
    int CurrentValue { get; }

    /// <summary>Raised by each change, even if the value stays at its limit.</summary>
    event Action<ScoreChangeArgs>? Changed;
}

public interface IScore : IReadOnlyScore, IService
{
    void Change(int pointsDelta);

    /// <param name="toInitialValue">The new value; 0 for the highest one.</param>
    void Reset(int toInitialValue = 0);
}

/// <summary>
/// A score that starts with three stars. Each counted tap on a blocked arrow costs one, but the last one stays.
/// </summary>
public sealed class StarsScore : IScore
{
    public event Action<ScoreChangeArgs>? Changed;

    public bool HasMaxValue => true;
    public bool HasMinValue => true;
    public int MaxValue => 3;
    public int MinValue => 1;
    public int CurrentValue { get; private set; } = 3;

    public void DeInit() => Changed = null;

    public void Change(int pointsDelta) => Set(Math.Clamp(CurrentValue + pointsDelta, MinValue, MaxValue));

    public void Reset(int toInitialValue = 0) => Set(toInitialValue == 0 ? MaxValue : toInitialValue);

    void Set(int value)
    {
        var old = CurrentValue;
        CurrentValue = value;
        Changed?.Invoke(new(old, value));
    }
}

/// <summary>A score that is always 0. The game itself doesn't use it.</summary>
public sealed class ScoreStub : IScore
{
    public event Action<ScoreChangeArgs>? Changed { add { } remove { } }

    public bool HasMaxValue => false;
    public bool HasMinValue => false;
    public int MaxValue => 0;
    public int MinValue => 0;
    public int CurrentValue => 0;

    public void Change(int pointsDelta) { }
    public void Reset(int toInitialValue = 0) { }
}

/// <summary>Applies the events of a level to a <see cref="StarsScore"/>; other scores and null are ignored.</summary>
public static class ScoreExtensions
{
    public static void OnLockedArrowClicked(this IScore? score) => (score as StarsScore)?.Change(-1);

    public static void OnRevive(this IScore? score) => (score as StarsScore)?.Reset();
}
