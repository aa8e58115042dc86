using System.Numerics;
using Engine.Interface;
using Engine.Tweens;

namespace Engine.Clips;

/// <summary>A value at a time of a clip, in seconds. The easing applies on the way from the previous key to this one.</summary>
public readonly record struct Key<T>(float Time, T Value, Easing Easing)
{
    public static implicit operator Key<T>((float Time, T Value) key) => new(key.Time, key.Value, Ease.InOutSine);
    public static implicit operator Key<T>((float Time, T Value, Ease Ease) key) => new(key.Time, key.Value, key.Ease);
}

/// <summary>
/// An animation of one object and its children, defined by keys. A <see cref="ClipPlayer"/> or a <see cref="StateMachine"/> plays
/// it.
/// <code>
/// new Clip("Strike", seconds: 0.6f)
///     .Scale(_hammer, (0, 0.8f), (0.2f, 1.1f), (0.3f, 1))
///     .Turn(_hammer, (0, 0), (0.25f, -70, Ease.InCubic))
///     .Number(value => _glow = value, (0.2f, 0), (0.6f, 1))
///     .Call(0.25f, ShakeBoard)
/// </code>
/// </summary>
public sealed class Clip
{
    readonly List<Action<float>> _tracks = [];
    readonly List<(float Time, Action Action)> _calls = [];

    public Clip(string name, float seconds)
    {
        ArgumentOutOfRangeException.ThrowIfNegativeOrZero(seconds);
        (Name, Seconds) = (name, seconds);
    }

    public string Name { get; }
    public float Seconds { get; }

    /// <summary>Whether the clip starts again when it reaches its end.</summary>
    public bool Loops { get; init; }

    /// <summary>The playback speed: 1 is normal, and a negative speed plays backwards.</summary>
    public float Speed { get; set; } = 1;

    /// <summary>The playback position in seconds.</summary>
    public float Time { get; set; }

    /// <summary>The playback position from 0 to 1.</summary>
    public float Share { get => Time / Seconds; set => Time = value * Seconds; }

    public Clip Place(Transform transform, params ReadOnlySpan<Key<Vector3>> keys) =>
        Track(value => transform.LocalPosition = value, Vector3.Lerp, keys);

    public Clip Scale(Transform transform, params ReadOnlySpan<Key<float>> keys) =>
        Number(value => transform.LocalScale = new(value), keys);

    /// <summary>Animates the rotation about the z axis, in degrees.</summary>
    public Clip Turn(Transform transform, params ReadOnlySpan<Key<float>> keys) =>
        Number(value => transform.LocalEuler = new(0, 0, value), keys);

    public Clip Alpha(Graphic graphic, params ReadOnlySpan<Key<float>> keys) =>
        Number(value => graphic.Color = graphic.Color.WithAlpha(value), keys);

    public Clip Alpha(CanvasGroup group, params ReadOnlySpan<Key<float>> keys) => Number(value => group.Alpha = value, keys);

    /// <summary>Animates any number through its setter.</summary>
    public Clip Number(Action<float> set, params ReadOnlySpan<Key<float>> keys) => Track(set, float.Lerp, keys);

    /// <summary>Animates any value through its setter; <paramref name="between"/> interpolates between two values.</summary>
    public Clip Track<T>(Action<T> set, Func<T, T, float, T> between, params ReadOnlySpan<Key<T>> keys)
    {
        var timeline = keys.ToArray();
        _tracks.Add(time => set(At(time, timeline, between)));
        return this;
    }

    /// <summary>Calls the action each time that forward playback passes this time.</summary>
    public Clip Call(float time, Action action)
    {
        _calls.Insert(_calls.FindLastIndex(call => call.Time <= time) + 1, (time, action));
        return this;
    }

    /// <summary>Applies the values at the current position, without playing.</summary>
    public void Sample()
    {
        foreach (var track in _tracks)
            track(Time);
    }

    /// <summary>Advances the clip; false once it has reached its end.</summary>
    internal bool Advance(float seconds)
    {
        var from = Time;
        var to = from + seconds * Speed;
        Time = Loops ? to - MathF.Floor(to / Seconds) * Seconds : Math.Clamp(to, 0, Seconds);
        Sample();

        var isOver = !Loops && (Speed < 0 ? to <= 0 : to >= Seconds);
        // A long frame can cover several rounds. Backward playback makes no calls, as "to" is then before "from".
        for (; Loops && to >= Seconds; to -= Seconds)
        {
            MakeCalls(from, Seconds);
            from = 0;
        }
        MakeCalls(from, to);
        return !isOver;
    }

    /// <summary>
    /// Makes the calls due from one time up to, but excluding, the other. Those at the very end of the clip are included.
    /// </summary>
    void MakeCalls(float from, float to)
    {
        // A clip that is already at its end has made all its calls.
        if (from >= Seconds)
            return;
        foreach (var (time, action) in _calls)
            if (time >= from && (time < to || to >= Seconds))
                action();
    }

    static T At<T>(float time, Key<T>[] timeline, Func<T, T, float, T> between)
    {
        var next = 0;
        while (next < timeline.Length && timeline[next].Time <= time)
            next++;
        if (next == 0 || next == timeline.Length)
            return timeline[next == 0 ? 0 : ^1].Value;
        var (a, b) = (timeline[next - 1], timeline[next]);
        return between(a.Value, b.Value, b.Easing.At((time - a.Time) / (b.Time - a.Time)));
    }
}
