namespace Engine.Tweens;

/// <summary>
/// Runs tweens, pauses and calls one after the other or at the same time, as one tween. Its ease applies to the sequence as a
/// whole; the steps keep their own.
/// </summary>
public sealed class TweenSequence() : Tween(Tweens.Ease.Linear)
{
    readonly List<(double Start, Tween Tween)> _steps = [];
    double _lastStart, _end;

    protected internal override float Seconds => (float)_end;
    protected override bool CanRunBackwards => false;

    /// <summary>Adds a step that starts when all others have ended.</summary>
    public TweenSequence Append(Tween tween) => Insert(_end, tween);

    /// <summary>Adds a step that starts together with the one added last.</summary>
    public TweenSequence Join(Tween tween) => Insert(_lastStart, tween);

    /// <summary>Adds a step that starts at this time of the sequence, in seconds.</summary>
    public TweenSequence Insert(double start, Tween tween)
    {
        if (double.IsInfinity(tween.Length))
            throw new ArgumentException("A step must have an end", nameof(tween));
        tween.BelongsToSequence = true;
        // Sorted by start, so that each step starts from the values that earlier steps have set.
        _steps.Insert(_steps.FindLastIndex(step => step.Start <= start) + 1, (start, tween));
        _lastStart = start;
        _end = Math.Max(_end, start + tween.Length);
        return this;
    }

    public TweenSequence Pause(float seconds)
    {
        _lastStart = _end;
        _end += seconds;
        return this;
    }

    public TweenSequence Call(Action action) => Append(new Moment().OnComplete(action));

    protected override void Begin() { }

    protected override void Show(float share)
    {
        var now = Math.Min(share, 1) * _end;
        for (var i = 0; i < _steps.Count && !IsOver; i++)
        {
            var (start, tween) = _steps[i];
            // ObeyLinks ends a step whose object is gone, and returns false while a link pauses it.
            if (!tween.IsOver && start <= now + Tolerance && tween.ObeyLinks())
                tween.MoveTo(now - start);
        }
    }

    protected override void PutBack()
    {
        // Backwards, so that a value that several steps change ends as it was before the first of them.
        for (var i = _steps.Count - 1; i >= 0; i--)
            _steps[i].Tween.Rewind();
    }

    protected override void BeginNextLoop()
    {
        // A step that was ended by a call isn't run again.
        for (var i = _steps.Count - 1; i >= 0; i--)
            if (!_steps[i].Tween.WasEnded)
                _steps[i].Tween.Rewind();
    }

    protected override void EndSteps()
    {
        foreach (var (_, tween) in _steps)
            tween.End();
    }

    internal override void ForAll(object target, Action<Tween> call)
    {
        base.ForAll(target, call);
        for (var i = 0; i < _steps.Count && !IsOver; i++)
            _steps[i].Tween.ForAll(target, call);
    }

    /// <summary>A step without a duration, which only calls its handlers.</summary>
    sealed class Moment() : Tween(Tweens.Ease.Linear)
    {
        protected internal override float Seconds => 0;

        protected override void Begin() { }
        protected override void Show(float share) { }
        protected override void PutBack() { }
    }
}
