using System.Collections.Concurrent;
using System.Runtime.ExceptionServices;

namespace Engine.Tasks;

/// <summary>
/// Runs what comes after each <c>await</c> on the main thread, in one step of the frame: never inside the call that
/// ended the wait.
/// </summary>
public sealed class FrameTasks : SynchronizationContext
{
    /// <summary>More than this in one step is a loop that never waits for a frame.</summary>
    const int MostInOneStep = 100_000;

    /// <summary>What went wrong in the condition of the wait that ends now.</summary>
    static Exception? _failure;

    readonly ConcurrentQueue<(SendOrPostCallback Call, object? State)> _ready = new();
    readonly List<Waiting> _waiting = [];
    readonly Thread _mainThread = Thread.CurrentThread;

    /// <summary>How many waits are open; for tests that look for leftovers.</summary>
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

    /// <summary>Called by each wait that ends: an error in its condition belongs to whoever waits.</summary>
    internal static void ThrowFailure()
    {
        if (Interlocked.Exchange(ref _failure, null) is { } failure)
            ExceptionDispatchInfo.Throw(failure);
    }

    internal void Run()
    {
        EndWaits();
        for (var i = 0; i < MostInOneStep; i++)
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
        // Waits that begin meanwhile are behind the count: they are looked at in the next frame.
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
            _failure = error;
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
