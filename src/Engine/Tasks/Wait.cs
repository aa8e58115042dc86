using System.Runtime.CompilerServices;

namespace Engine.Tasks;

/// <summary>
/// Waits on the frame loop: <c>await Wait.Seconds(0.5f, token)</c>. A wait that is over already goes on at once, any other
/// ends in a later step of the loop. A cancelled token ends it with an <see cref="OperationCanceledException"/>;
/// <see cref="FrameWait.Quietly"/> gives the answer "was it cancelled?" instead. Work for a thread beside the main one goes to
/// <see cref="Task.Run(Action)"/>: whoever awaits that is back on the main thread afterwards.
/// </summary>
public static class Wait
{
    /// <summary>Until the next frame, never the one in which the wait begins.</summary>
    public static FrameWait Frame(CancellationToken token = default) =>
        new(new(WaitKind.Frame, Time.Frame + 1, null, token));

    /// <summary>In the game's time, which may run slower or stand still.</summary>
    public static FrameWait Seconds(float seconds, CancellationToken token = default) =>
        new(new(WaitKind.Seconds, Time.Now + seconds, null, token));

    /// <summary>In time that never stands still.</summary>
    public static FrameWait RealSeconds(float seconds, CancellationToken token = default) =>
        new(new(WaitKind.RealSeconds, Time.RealNow + seconds, null, token));

    /// <summary>Looks at the condition once a frame.</summary>
    public static FrameWait Until(Func<bool> condition, CancellationToken token = default) =>
        new(new(WaitKind.Until, 0, condition, token));

    /// <inheritdoc cref="Until"/>
    public static FrameWait While(Func<bool> condition, CancellationToken token = default) =>
        new(new(WaitKind.While, 0, condition, token));
}

enum WaitKind { Frame, Seconds, RealSeconds, Until, While }

/// <summary>What a wait waits for.</summary>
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
        FrameTasks.ThrowFailure();
        _condition.Token.ThrowIfCancellationRequested();
    }

    public void OnCompleted(Action continuation) => UnsafeOnCompleted(continuation);
    public void UnsafeOnCompleted(Action continuation) => App.Current.Tasks.Add(_condition, continuation);

    /// <summary>The same wait without an error: its result is true when it was cancelled.</summary>
    public QuietWait Quietly() => new(_condition);

    /// <summary>As a task, to wait for several at once.</summary>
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
        FrameTasks.ThrowFailure();
        return _condition.Token.IsCancellationRequested;
    }

    public void OnCompleted(Action continuation) => UnsafeOnCompleted(continuation);
    public void UnsafeOnCompleted(Action continuation) => App.Current.Tasks.Add(_condition, continuation);
}
