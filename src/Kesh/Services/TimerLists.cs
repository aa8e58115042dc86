using System.Collections.Concurrent;
using Engine;

namespace Kesh.Services;

/// <summary>A callback's place in a timer list. Places are used again, so that timers make no garbage.</summary>
public class UpdateAction
{
    public bool IsEmpty { get; private set; } = true;
    public Action? Action { get; private set; }

    internal void Fill(Action action) => (IsEmpty, Action) = (false, action);
    internal void Empty() => (IsEmpty, Action) = (true, null);

    /// <summary>Calls it for the last time. Nobody else gets the place before the call is over, even if it fails.</summary>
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
    /// <summary>Seconds left.</summary>
    public float Time { get; internal set; }
}

public sealed class IntervalAction : DelayAction
{
    /// <summary>Seconds from call to call.</summary>
    public float Interval { get; internal set; }
}

/// <summary>
/// Callbacks that a timer service calls in the order of their places. The list may change meanwhile: one that is removed
/// before its turn isn't called, one that needs a new place waits for the next frame. An error ends the frame's pass.
/// </summary>
public abstract class TimerList<T> where T : UpdateAction, new()
{
    readonly List<T> _slots = [];

    public int GetListenersCount() => _slots.Count(static slot => !slot.IsEmpty);

    /// <summary>Takes away all copies of the callback.</summary>
    public void RemoveListener(Action callback)
    {
        foreach (var slot in _slots)
            if (slot.Action == callback)
                slot.Empty();
    }

    public void Clear()
    {
        foreach (var slot in _slots)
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

    /// <summary>Gives the callback the first empty place, or a new one.</summary>
    protected T Add(Action callback)
    {
        var slot = _slots.Find(static slot => slot.IsEmpty);
        if (slot == null)
            _slots.Add(slot = new T());
        slot.Fill(callback);
        return slot;
    }
}

/// <summary>Called every frame; one that was added twice is called twice.</summary>
public sealed class TimerUpdate : TimerList<UpdateAction>
{
    public void AddListener(Action callback) => Add(callback);

    protected override void Call(UpdateAction slot) => slot.Action!();
}

/// <summary>Called once, after some seconds of the game's time.</summary>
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
/// Called again and again, after as many seconds of the game's time; the first call comes after the first interval. There
/// is one call a frame at most: what a long frame has swallowed is made up for in the next ones.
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

/// <summary>Called once on the main thread. Callbacks may come from any thread.</summary>
public sealed class TimerRunOnMainThread
{
    readonly ConcurrentQueue<Action> _waiting = [];

    public void AddListener(Action callback) => _waiting.Enqueue(callback);

    public void DeInit() => _waiting.Clear();

    /// <summary>What is added meanwhile waits for the next frame.</summary>
    internal void Invoke()
    {
        for (var left = _waiting.Count; left > 0 && _waiting.TryDequeue(out var callback); left--)
            callback();
    }
}
