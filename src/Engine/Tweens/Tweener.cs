namespace Engine.Tweens;

/// <summary>Advances all running tweens once a frame, the oldest first.</summary>
public sealed class Tweener
{
    readonly List<Tween> _tweens = [];

    /// <summary>The number of tweens, for tests that look for leftovers.</summary>
    public int Count => _tweens.Count;

    /// <summary>Allocates memory for this many tweens in advance.</summary>
    public void Reserve(int tweens) => _tweens.EnsureCapacity(tweens);

    internal void Add(Tween tween) => _tweens.Add(tween);

    internal void Run()
    {
        // Tweens created during this loop start in the next frame.
        var count = _tweens.Count;
        for (var i = 0; i < count; i++)
            if (IsRunning(_tweens[i]))
                _tweens[i].Advance();
        _tweens.RemoveAll(static tween => !IsRunning(tween));
    }

    /// <summary>Calls a method with each running tween of the target, but not with those that these calls create.</summary>
    internal void ForAll(object target, Action<Tween> call)
    {
        var count = _tweens.Count;
        for (var i = 0; i < count; i++)
            if (IsRunning(_tweens[i]))
                _tweens[i].ForAll(target, call);
    }

    /// <summary>Returns false if the tween is over, or if it belongs to a sequence, which advances it.</summary>
    static bool IsRunning(Tween tween) => !tween.IsOver && !tween.BelongsToSequence;
}
