using System.Collections.Concurrent;
using System.Runtime.ExceptionServices;

namespace Engine.Tasks;

/// <summary>
/// Collects the code that continues after an <c>await</c>, and runs it on the main thread, in the task step of each frame.
/// </summary>
public sealed class FrameTasks : SynchronizationContext
{
    /// <summary>The maximum number of continuations in one step. More of them mean that a loop never waits for a frame.</summary>
    const int MaxPerStep = 100_000;

    /// <summary>The exception thrown by the condition of a wait; null again after the awaiting code has rethrown it.</summary>
    static Exception? _conditionError;

    readonly ConcurrentQueue<(SendOrPostCallback Call, object? State)> _ready = new();
    readonly List<Waiting> _waiting = [];
    readonly Thread _mainThread = Thread.CurrentThread;

    /// <summary>The number of open waits, for tests that look for leftovers.</summary>
    public int WaitingCount => _waiting.Count;

    bool IsMainThread => Thread.CurrentThread == _mainThread;

    public override void Post(SendOrPostCallback d, object? state) => _ready.Enqueue((d, state));

    public override void Send(SendOrPostCallback d, object? state)
    {
        if (IsMainThread)
        {
            d(state);
            return;
        }
        using var done = new ManualResetEventSlim();
        Post(_ =>
        {
            try
            {
                d(state);
            }
            finally
            {
                done.Set();
            }
        }, null);
        done.Wait();
    }

    public override SynchronizationContext CreateCopy() => this;

    internal void Add(in Condition condition, Action continuation)
    {
        if (!IsMainThread)
            throw new InvalidOperationException("Frames can be waited for on the main thread only");
        _waiting.Add(new(condition, continuation));
    }

    /// <summary>Rethrows the exception that has ended a wait, if any. Called by the code that awaits it.</summary>
    internal static void RethrowConditionError()
    {
        if (Interlocked.Exchange(ref _conditionError, null) is { } error)
            ExceptionDispatchInfo.Throw(error);
    }

    internal void Run()
    {
        EndWaits();
        for (var i = 0; i < MaxPerStep; i++)
        {
            if (!_ready.TryDequeue(out var next))
                return;
            try
            {
                next.Call(next.State);
            }
            catch (Exception error)
            {
                Log.Error(error, "A task");
            }
        }
        Log.Warning("A task goes on without ever waiting for a frame");
    }

    void EndWaits()
    {
        // The continuations can add new waits. These come after the counted ones, and are checked in the next frame.
        var count = _waiting.Count;
        var kept = 0;
        for (var i = 0; i < count; i++)
        {
            var waiting = _waiting[i];
            if (IsOver(waiting.Condition))
                RunContinuation(waiting.Continuation);
            else
                _waiting[kept++] = waiting;
        }
        _waiting.RemoveRange(kept, count - kept);
    }

    static bool IsOver(in Condition condition)
    {
        try
        {
            return condition.IsOver;
        }
        catch (Exception error)
        {
            _conditionError = error;
            return true;
        }
    }

    static void RunContinuation(Action continuation)
    {
        try
        {
            continuation();
        }
        catch (Exception error)
        {
            Log.Error(error, "A task");
        }
    }

    readonly record struct Waiting(Condition Condition, Action Continuation);
}
