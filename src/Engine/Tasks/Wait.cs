using System.Runtime.CompilerServices;

namespace Engine.Tasks;

/// <summary>
/// Waits in the frame loop: <c>await Wait.Seconds(0.5f, token)</c>. If the condition is already met, the code continues at once,
/// otherwise in a later task step. A cancelled token ends the wait with an <see cref="OperationCanceledException"/>, or with the
/// result true after <see cref="FrameWait.Quietly"/>. For work on another thread there is <see cref="Task.Run(Action)"/>: code
/// that awaits it continues on the main thread.
/// </summary>
public static class Wait
{
    /// <summary>Waits until the next frame.</summary>
    public static FrameWait Frame(CancellationToken token = default) =>
        new(new(WaitKind.Frame, Time.Frame + 1, Test: null, token));

    /// <summary>Waits in game time, which can be slowed down or paused by <see cref="Time.Scale"/>.</summary>
    public static FrameWait Seconds(float seconds, CancellationToken token = default) =>
        new(new(WaitKind.Seconds, Time.Now + seconds, Test: null, token));

    /// <summary>Waits in real time, which <see cref="Time.Scale"/> doesn't affect.</summary>
    public static FrameWait RealSeconds(float seconds, CancellationToken token = default) =>
        new(new(WaitKind.RealSeconds, Time.RealNow + seconds, Test: null, token));

    /// <summary>Waits until the condition is true. It is checked once a frame.</summary>
    public static FrameWait Until(Func<bool> condition, CancellationToken token = default) =>
        new(new(WaitKind.Until, Due: 0, condition, token));

    /// <summary>Waits while the condition is true. It is checked once a frame.</summary>
    public static FrameWait While(Func<bool> condition, CancellationToken token = default) =>
        new(new(WaitKind.While, Due: 0, condition, token));
}

enum WaitKind { Frame, Seconds, RealSeconds, Until, While }

/// <summary>The condition that ends a wait.</summary>
/// <param name="Due">The number of the frame, or the time in seconds, at which the wait ends; unused with a test.</param>
/// <param name="Test">
/// The condition of <see cref="Wait.Until"/> and <see cref="Wait.While"/>; null for the other kinds. An exception in it ends the
/// wait, and is rethrown in the code that awaits it.
/// </param>
readonly record struct Condition(WaitKind Kind, double Due, Func<bool>? Test, CancellationToken Token)
{
    public bool IsOver => Token.IsCancellationRequested || Kind switch
    {
        WaitKind.Frame => Time.Frame >= Due,
        WaitKind.Seconds => Time.Now >= Due,
        WaitKind.RealSeconds => Time.RealNow >= Due,
        WaitKind.Until => Test!(),
        WaitKind.While => !Test!(),
    };
}

public readonly struct FrameWait : ICriticalNotifyCompletion
{
    readonly Condition _condition;

    internal FrameWait(Condition condition) => _condition = condition;

    public bool IsCompleted => _condition.IsOver;

    public FrameWait GetAwaiter() => this;

    public void GetResult()
    {
        FrameTasks.RethrowConditionError();
        _condition.Token.ThrowIfCancellationRequested();
    }

    public void OnCompleted(Action continuation) => UnsafeOnCompleted(continuation);
    public void UnsafeOnCompleted(Action continuation) => App.Current.Tasks.Add(_condition, continuation);

    /// <summary>Returns a wait that doesn't throw when it is cancelled. Its result is true if it was cancelled.</summary>
    public QuietWait Quietly() => new(_condition);

    /// <summary>Returns the wait as a task, to await several at once.</summary>
    public async Task AsTask() => await this;
}

public readonly struct QuietWait : ICriticalNotifyCompletion
{
    readonly Condition _condition;

    internal QuietWait(Condition condition) => _condition = condition;

    public bool IsCompleted => _condition.IsOver;

    public QuietWait GetAwaiter() => this;

    public bool GetResult()
    {
        FrameTasks.RethrowConditionError();
        return _condition.Token.IsCancellationRequested;
    }

    public void OnCompleted(Action continuation) => UnsafeOnCompleted(continuation);
    public void UnsafeOnCompleted(Action continuation) => App.Current.Tasks.Add(_condition, continuation);
}
