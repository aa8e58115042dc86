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

    /// <summary>Adds a tween that was restarted, unless it is still in the list.</summary>
    internal void AddAgain(Tween tween)
    {
        if (!_tweens.Contains(tween))
            _tweens.Add(tween);
    }

    internal void Run()
    {
        // Tweens created during this loop start in the next frame.
        var count = _tweens.Count;
        for (var i = 0; i < count; i++)
            if (!_tweens[i].BelongsToSequence)
                _tweens[i].Advance();
        _tweens.RemoveAll(static tween => tween.IsOver || tween.BelongsToSequence);
    }

    internal void ForAll(object target, Action<Tween> call)
    {
        var count = _tweens.Count;
        for (var i = 0; i < count; i++)
            if (!_tweens[i].BelongsToSequence && !_tweens[i].IsOver)
                _tweens[i].ForAll(target, call);
    }
}
