using Kesh.Services;

namespace Gameplay.Level;

/// <summary>A score before and after a change.</summary>
public readonly record struct ScoreChangeArgs(int OldValue, int NewValue)
{
    public int GetDelta() => NewValue - OldValue;
}

/// <summary>How well the level goes, for those who show it.</summary>
public interface IReadOnlyScore
{
    bool HasMaxValue { get; }
    bool HasMinValue { get; }
    int MaxValue { get; }
    int MinValue { get; }
    int CurrentValue { get; }

    /// <summary>Also raised when the value stays at its limit.</summary>
    event Action<ScoreChangeArgs>? Changed;
}

public interface IScore : IReadOnlyScore, IService
{
    void Change(int pointsDelta);

    /// <param name="toInitialValue">0 stands for the highest.</param>
    void Reset(int toInitialValue = 0);
}

/// <summary>Three stars at first; each blocked tap that counts takes one away, but for the last.</summary>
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

/// <summary>A score that nobody counts.</summary>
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

/// <summary>What happens in the level, as a stars score sees it. Other scores, and none, don't mind.</summary>
public static class ScoreExtensions
{
    public static void OnLockedArrowClicked(this IScore? score) => (score as StarsScore)?.Change(-1);

    public static void OnRevive(this IScore? score) => (score as StarsScore)?.Reset();
}
