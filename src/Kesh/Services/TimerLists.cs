using System.Collections.Concurrent;
using Engine;

namespace Kesh.Services;

/// <summary>A slot for a callback in a timer list. Slots are reused, so that timers create no garbage.</summary>
public class UpdateAction
{
    public bool IsEmpty { get; private set; } = true;
    public Action? Action { get; private set; }

    internal void Fill(Action action) => (IsEmpty, Action) = (false, action);
    internal void Empty() => (IsEmpty, Action) = (true, null);

    /// <summary>Calls the callback for the last time. The slot isn't reused before the call ends, even if it fails.</summary>
    internal void Finish()
    {
        var action = Action!;
        Action = null;
        try
        {
            action();
        }
        finally
        {
            Empty();
        }
    }
}

public class DelayAction : UpdateAction
{
    /// <summary>The time until the call, in seconds.</summary>
    public float Time { get; internal set; }
}

public sealed class IntervalAction : DelayAction
{
    /// <summary>The time from one call to the next, in seconds.</summary>
    public float Interval { get; internal set; }
}

/// <summary>
/// A list of callbacks that a timer service calls in the order of their slots. The list can change during these calls: a callback
/// that is removed before its turn isn't called, and one in a new slot waits for the next frame. After an exception, the
/// remaining callbacks aren't called in this frame.
/// </summary>
public abstract class TimerList<T> where T : UpdateAction, new()
{
    readonly List<T> _slots = [];

    public int GetListenersCount() => _slots.Count(static slot => !slot.IsEmpty);

    /// <summary>Removes the callback, even if it was added several times.</summary>
    public void RemoveListener(Action callback)
    {
        foreach (var slot in _slots)
            if (slot.Action == callback)
                slot.Empty();
    }

    public void Clear()
    {
        foreach (var slot in _slots)
            // A slot without a callback is empty already, or will be when its last call ends.
            if (slot.Action != null)
                slot.Empty();
    }

    public void DeInit() => Clear();

    internal void Invoke()
    {
        var count = _slots.Count;
        for (var i = 0; i < count; i++)
            if (!_slots[i].IsEmpty)
                Call(_slots[i]);
    }

    protected abstract void Call(T slot);

    /// <summary>Puts the callback into the first empty slot, or into a new one.</summary>
    protected T Add(Action callback)
    {
        var slot = _slots.Find(static slot => slot.IsEmpty);
        if (slot == null)
            _slots.Add(slot = new T());
        slot.Fill(callback);
        return slot;
    }
}

/// <summary>Calls its callbacks in every frame. One that was added twice is called twice.</summary>
public sealed class TimerUpdate : TimerList<UpdateAction>
{
    public void AddListener(Action callback) => Add(callback);

    protected override void Call(UpdateAction slot) => slot.Action!();
}

/// <summary>Calls each callback once, after a delay in seconds of game time.</summary>
public sealed class TimerDelay : TimerList<DelayAction>
{
    public void AddListener(Action callback, float delay) => Add(callback).Time = delay;

    protected override void Call(DelayAction slot)
    {
        slot.Time -= Time.Delta;
        if (slot.Time <= 0)
            slot.Finish();
    }
}

/// <summary>
/// Calls its callbacks at intervals, in seconds of game time, and for the first time after one interval. Each is called at most
/// once in a frame; calls that were due during a long frame follow in the next ones.
/// </summary>
public sealed class TimerInterval : TimerList<IntervalAction>
{
    public void AddListener(Action callback, float interval)
    {
        var slot = Add(callback);
        slot.Time = slot.Interval = interval;
    }

    protected override void Call(IntervalAction slot)
    {
        slot.Time -= Time.Delta;
        if (slot.Time > 0)
            return;
        slot.Time += slot.Interval;
        slot.Action!();
    }
}

/// <summary>Calls each callback once on the main thread. Callbacks can be added from any thread.</summary>
public sealed class TimerRunOnMainThread
{
    readonly ConcurrentQueue<Action> _waiting = [];

    public void AddListener(Action callback) => _waiting.Enqueue(callback);

    public void DeInit() => _waiting.Clear();

    /// <summary>Calls the waiting callbacks. Those that are added during the calls wait for the next frame.</summary>
    internal void Invoke()
    {
        for (var left = _waiting.Count; left > 0 && _waiting.TryDequeue(out var callback); left--)
            callback();
    }
}
