using System.Runtime.CompilerServices;
using Engine.Tasks;

namespace Engine.Tweens;

public enum LoopKind { Restart, BackAndForth }

/// <summary>
/// What a tween does while an object that it is linked to is inactive. If the object is destroyed, the tween always ends.
/// </summary>
public enum LinkKind { EndWhenDestroyed, EndWhenDisabled, PauseWhileDisabled }

/// <summary>
/// Changes a value over time: <c>card.Transform.TweenScale(1, 0.3f).Ease(Ease.OutBack).LinkTo(card)</c>. A tween starts by
/// itself, after its delay if it has one, from the value at that moment. If two tweens change the same value, the newer one wins.
/// </summary>
public abstract partial class Tween
{
    const int Endless = int.MaxValue;

    /// <summary>The tolerance for rounding errors in the sum of frame times, in seconds.</summary>
    protected const double Tolerance = 1e-6;

    Easing _easing;
    LoopKind _loopKind;
    int _loops = 1, _loopsDone;
    float _delay;
    double _time;
    readonly long _firstFrame = Time.Frame;
    bool _isReal, _needsFocus, _hasBegun, _hasMoved;
    List<Link>? _links;
    object? _subject, _target;
    Action? _onStart, _onStep, _onLoop, _onComplete, _onEnded;
    Completion? _over;

    protected Tween(Easing easing)
    {
        _easing = easing;
        App.Current.Tweens.Add(this);
    }

    /// <summary>Whether the tween has completed or was ended.</summary>
    public bool IsOver { get; private set; }

    /// <summary>The duration of one loop, without the delay.</summary>
    protected internal abstract float Seconds { get; }

    /// <summary>Seconds from the start, delay included, to the end of the last loop.</summary>
    internal double Length => _loops == Endless ? double.PositiveInfinity : _delay + (double)_loops * Seconds;

    /// <summary>Whether the tween was ended before it could complete.</summary>
    internal bool WasEnded { get; private set; }

    /// <summary>Whether the tween is a step of a sequence, which then advances it.</summary>
    internal bool BelongsToSequence { get; set; }

    /// <summary>Ends every tween of a target, leaving its current value.</summary>
    public static void EndAll(object target) => App.Current.Tweens.ForAll(target, static tween => tween.End());

    /// <summary>Completes every tween of a target at once.</summary>
    public static void CompleteAll(object target) => App.Current.Tweens.ForAll(target, static tween => tween.Complete());

    // With returns the tween. The assignment in its argument sets the option.
    public Tween Ease(Easing easing) => With(_easing = easing);
    public Tween Delay(float seconds) => With(_delay = seconds);

    /// <summary>Runs the tween in real time, which <see cref="Time.Scale"/> doesn't affect.</summary>
    public Tween Real(bool real = true) => With(_isReal = real);

    /// <summary>Pauses the tween while the game's window isn't focused.</summary>
    public Tween WhileFocused() => With(_needsFocus = true);

    public Tween Loops(int times, LoopKind kind = LoopKind.Restart)
    {
        ArgumentOutOfRangeException.ThrowIfLessThan(times, 1);
        if (kind == LoopKind.BackAndForth && !CanRunBackwards)
            throw new NotSupportedException($"A {GetType().Name} can't run backwards");
        return With((_loops, _loopKind) = (times, kind));
    }

    public Tween Forever(LoopKind kind = LoopKind.Restart) => Loops(Endless, kind);

    /// <summary>Ends or pauses the tween together with an object. A tween can have several links.</summary>
    public Tween LinkTo(SceneObject sceneObject, LinkKind kind = LinkKind.EndWhenDestroyed)
    {
        (_links ??= []).Add(new(sceneObject, kind));
        return this;
    }

    /// <inheritdoc cref="LinkTo(SceneObject, LinkKind)"/>
    public Tween LinkTo(Component component, LinkKind kind = LinkKind.EndWhenDestroyed) => LinkTo(component.Object, kind);

    /// <summary>
    /// Sets a target for <see cref="EndAll"/> and <see cref="CompleteAll"/>, in addition to the object that the tween changes.
    /// </summary>
    public Tween Target(object target) => With(_target = target);

    /// <summary>Adds a handler that is called when the delay is over.</summary>
    public Tween OnStart(Action call) => With(_onStart += call);

    /// <summary>Adds a handler that is called after every change.</summary>
    public Tween OnStep(Action call) => With(_onStep += call);

    /// <summary>Adds a handler that is called after each loop, including the last.</summary>
    public Tween OnLoop(Action call) => With(_onLoop += call);

    public Tween OnComplete(Action call) => With(_onComplete += call);

    /// <summary>Adds a handler that is called when the tween has completed or was ended.</summary>
    public Tween OnEnded(Action call) => With(_onEnded += call);

    /// <summary>Ends the tween, leaving the current value.</summary>
    public void End()
    {
        if (IsOver)
            return;
        IsOver = WasEnded = true;
        ReleaseWaiting();
        EndSteps();
        _onEnded.Raise(this);
    }

    /// <summary>Sets the end value at once and completes the tween. An endless one completes its current loop.</summary>
    public void Complete()
    {
        if (IsOver)
            return;
        if (_loops == Endless)
            _loops = _loopsDone + 1;
        MoveTo(Length);
    }

    /// <summary>
    /// Waits until the tween is over. Cancelling the token meanwhile ends the tween, and the wait without an exception. If the
    /// token is cancelled already, this ends the tween and throws.
    /// </summary>
    public async Task Done(CancellationToken token = default)
    {
        if (token.IsCancellationRequested)
            End();
        token.ThrowIfCancellationRequested();
        if (IsOver)
            return;
        _over ??= new();
        using var registration = token.UnsafeRegister(static tween => ((Tween)tween!).End(), this);
        await _over.Task;
    }

    public TaskAwaiter GetAwaiter() => Done().GetAwaiter();

    public override string ToString() => $"A tween of {_subject ?? _target ?? "a value"}";

    /// <summary>Reads the value to start from.</summary>
    protected abstract void Begin();

    /// <summary>Sets the value for a share of the way, which some eases take below 0 or above 1.</summary>
    protected abstract void Show(float share);

    /// <summary>Restores the value that the tween first started from.</summary>
    protected abstract void PutBack();

    /// <summary>Whether the tween supports <see cref="LoopKind.BackAndForth"/>.</summary>
    protected virtual bool CanRunBackwards => true;

    protected virtual void BeginNextLoop() { }

    /// <summary>Ends the tweens that a sequence consists of.</summary>
    protected virtual void EndSteps() { }

    /// <summary>Sets the object that the tween changes.</summary>
    internal Tween Of(object subject) => With(_subject = subject);

    internal virtual void ForAll(object target, Action<Tween> call)
    {
        if (Equals(_subject, target) || Equals(_target, target))
            call(this);
    }

    /// <summary>Advances the tween by the time of the frame.</summary>
    internal void Advance()
    {
        if (IsOver)
            return;
        try
        {
            var seconds = _firstFrame == Time.Frame ? 0 : _isReal ? Time.RealDelta : Time.Delta;
            // While the time is stopped, a tween only sets its start value.
            if (ObeyLinks() && (App.Current.IsFocused || !_needsFocus) && (seconds > 0 || !_hasMoved))
                MoveTo(_time + seconds);
        }
        catch (Exception error)
        {
            Log.Error(error, $"{this}");
            // Otherwise the same exception would be thrown in each frame.
            End();
        }
    }

    /// <summary>Returns false while a link pauses the tween. Ends it if a link requires that.</summary>
    internal bool ObeyLinks()
    {
        if (_links is null)
            return true;
        var runs = true;
        foreach (var link in _links)
        {
            if (link.Ends)
            {
                End();
                return false;
            }
            runs &= !link.Pauses;
        }
        return runs;
    }

    /// <summary>
    /// Moves to a time after the start, in seconds. Each loop that ends on the way first sets its exact end value.
    /// </summary>
    internal void MoveTo(double time)
    {
        (_time, _hasMoved) = (time, true);
        if (!HasReached(_delay))
            return;
        if (!_hasBegun)
        {
            _hasBegun = true;
            // Endless loops without a duration would never let the frame end.
            if (Seconds == 0 && _loops == Endless)
                _loops = 1;
            Begin();
            _onStart?.Invoke();
        }
        // Each handler may end the tween.
        while (!IsOver && HasReached(_delay + (_loopsDone + 1.0) * Seconds))
            EndLoop();
        if (!IsOver)
            ShowLoop((float)((_time - _delay) / Seconds - _loopsDone));
    }

    internal void Rewind()
    {
        if (_hasBegun)
            PutBack();
        (_time, _loopsDone, _hasMoved) = (0, 0, false);
        IsOver = WasEnded = false;
    }

    bool HasReached(double time) => _time + Tolerance >= time;

    void EndLoop()
    {
        ShowLoop(1);
        _loopsDone++;
        _onLoop?.Invoke();
        if (IsOver)
            return;
        if (_loopsDone < _loops)
        {
            BeginNextLoop();
            return;
        }
        IsOver = true;
        ReleaseWaiting();
        _onComplete.Raise(this);
        _onEnded.Raise(this);
    }

    void ShowLoop(float share)
    {
        var isWayBack = _loopKind == LoopKind.BackAndForth && _loopsDone % 2 == 1;
        Show(_easing.At(isWayBack ? 1 - share : share));
        _onStep?.Invoke();
    }

    void ReleaseWaiting()
    {
        _over?.TrySetResult();
        _over = null;
    }

    Tween With<T>(T option) => this;

    sealed class Link(SceneObject sceneObject, LinkKind kind)
    {
        // An object may be deactivated and activated again between two frames, for example if it comes from a pool.
        readonly int _timesDeactivated = sceneObject.TimesDeactivated;

        public bool Ends => sceneObject.IsGone()
            || kind == LinkKind.EndWhenDisabled && (!sceneObject.IsActiveInTree || sceneObject.TimesDeactivated != _timesDeactivated);

        public bool Pauses => kind == LinkKind.PauseWhileDisabled && !sceneObject.IsActiveInTree;
    }
}
