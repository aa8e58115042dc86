using System.Runtime.CompilerServices;
using Engine.Tasks;

namespace Engine.Tweens;

public enum LoopKind { Restart, BackAndForth }

/// <summary>What a tween does while an object that it is linked to is inactive. With a destroyed one it always ends.</summary>
public enum LinkKind { EndWhenDestroyed, EndWhenDisabled, PauseWhileDisabled }

/// <summary>
/// A change that takes its time: <c>card.Transform.TweenScale(1, 0.3f).Ease(Ease.OutBack).LinkTo(card)</c>. It begins by
/// itself in the frame in which it is made, from the value found there or after its delay. When two change the same thing,
/// the newer one wins.
/// </summary>
public abstract partial class Tween
{
    const int Endless = int.MaxValue;

    /// <summary>Frames may add up to a little less than the time that they should make, in seconds.</summary>
    protected const double Tolerance = 1e-6;

    Easing _easing;
    LoopKind _loopKind;
    int _loops = 1, _loopsDone;
    float _delay;
    double _time;
    long _firstFrame = Time.Frame;
    bool _isReal, _isHeld, _needsFocus, _hasBegun, _hasMoved;
    List<Link>? _links;
    object? _subject, _target;
    Action? _onStart, _onStep, _onLoop, _onComplete, _onEnded;
    Completion? _over;

    protected Tween(Easing easing)
    {
        _easing = easing;
        App.Current.Tweens.Add(this);
    }

    /// <summary>It has completed or was ended.</summary>
    public bool IsOver { get; private set; }

    /// <summary>One loop without the delay.</summary>
    protected internal abstract float Seconds { get; }

    /// <summary>Seconds from the start, delay included, to the end of the last loop.</summary>
    internal double Length => _loops == Endless ? double.PositiveInfinity : _delay + (double)_loops * Seconds;

    /// <summary>It didn't come to its end by itself.</summary>
    internal bool WasEnded { get; private set; }

    /// <summary>It belongs to a sequence, which moves it.</summary>
    internal bool IsStep { get; set; }

    /// <summary>Ends every tween of a target where it stands.</summary>
    public static void EndAll(object target) => App.Current.Tweens.ForAll(target, static tween => tween.End());

    /// <summary>Takes every tween of a target to its end at once.</summary>
    public static void CompleteAll(object target) => App.Current.Tweens.ForAll(target, static tween => tween.Complete());

    public Tween Ease(Easing easing) => With(_easing = easing);
    public Tween Delay(float seconds) => With(_delay = seconds);

    /// <summary>Runs in time that never stands still.</summary>
    public Tween Real(bool real = true) => With(_isReal = real);

    /// <summary>Stands still while the player looks at another window.</summary>
    public Tween WhileFocused() => With(_needsFocus = true);

    public Tween Loops(int times, LoopKind kind = LoopKind.Restart)
    {
        ArgumentOutOfRangeException.ThrowIfLessThan(times, 1);
        if (kind == LoopKind.BackAndForth && !RunsBackwards)
            throw new NotSupportedException($"A {GetType().Name} can't run backwards");
        return With((_loops, _loopKind) = (times, kind));
    }

    public Tween Forever(LoopKind kind = LoopKind.Restart) => Loops(Endless, kind);

    /// <summary>It may be linked to several.</summary>
    public Tween LinkTo(SceneObject scene, LinkKind kind = LinkKind.EndWhenDestroyed)
    {
        (_links ??= []).Add(new(scene, kind));
        return this;
    }

    /// <inheritdoc cref="LinkTo(SceneObject, LinkKind)"/>
    public Tween LinkTo(Component component, LinkKind kind = LinkKind.EndWhenDestroyed) => LinkTo(component.Object, kind);

    /// <summary>What <see cref="EndAll"/> and <see cref="CompleteAll"/> know it by, besides the thing that it changes.</summary>
    public Tween Target(object target) => With(_target = target);

    /// <summary>When the delay is over.</summary>
    public Tween OnStart(Action call) => With(_onStart += call);

    /// <summary>After every change.</summary>
    public Tween OnStep(Action call) => With(_onStep += call);

    /// <summary>After each loop, the last one too.</summary>
    public Tween OnLoop(Action call) => With(_onLoop += call);

    public Tween OnComplete(Action call) => With(_onComplete += call);

    /// <summary>When it is over, whether it completed or was ended.</summary>
    public Tween OnEnded(Action call) => With(_onEnded += call);

    /// <summary>Lets it stand still until <see cref="Resume"/> or <see cref="Restart"/>.</summary>
    public Tween Hold() => With(_isHeld = true);

    public Tween Resume() => With(_isHeld = false);

    /// <summary>Ends it where it stands.</summary>
    public void End()
    {
        if (IsOver)
            return;
        IsOver = WasEnded = true;
        ReleaseWaiting();
        EndSteps();
        _onEnded.Raise(this);
    }

    /// <summary>Takes it to its end at once; one without end completes the loop that it is in.</summary>
    public void Complete()
    {
        if (IsOver)
            return;
        if (_loops == Endless)
            _loops = _loopsDone + 1;
        MoveTo(Length);
    }

    /// <summary>Puts back the values of its first run and runs it once more, also when it was over.</summary>
    public void Restart()
    {
        Rewind();
        _isHeld = false;
        _firstFrame = Time.Frame;
        _links?.ForEach(static link => link.Renew());
        App.Current.Tweens.AddAgain(this);
        Step();
    }

    /// <summary>
    /// Waits until it is over. A token that is cancelled meanwhile ends the tween, and the wait without an error; one that
    /// is cancelled already ends both with an error.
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

    /// <summary>Takes up the value to start from.</summary>
    protected abstract void Begin();

    /// <summary>Shows a share of the way; with some eases it leaves 0 to 1.</summary>
    protected abstract void Show(float share);

    /// <summary>Puts back the value that it first started from.</summary>
    protected abstract void PutBack();

    protected virtual bool RunsBackwards => true;
    protected virtual void BeginNextLoop() { }
    protected virtual void EndSteps() { }

    /// <summary>The thing that it changes.</summary>
    internal Tween Of(object subject) => With(_subject = subject);

    internal virtual void ForAll(object target, Action<Tween> call)
    {
        if (Equals(_subject, target) || Equals(_target, target))
            call(this);
    }

    /// <summary>Moves on by the frame.</summary>
    internal void Step()
    {
        if (IsOver)
            return;
        try
        {
            var seconds = _firstFrame == Time.Frame ? 0 : _isReal ? Time.RealDelta : Time.Delta;
            if (ObeyLinks() && !_isHeld && (App.Current.IsFocused || !_needsFocus) && (seconds > 0 || !_hasMoved))
                MoveTo(_time + seconds);
        }
        catch (Exception error)
        {
            Log.Error(error, $"{this}");
            End();
        }
    }

    /// <summary>Whether its links let it go on. One may end it.</summary>
    internal bool ObeyLinks()
    {
        if (_links is null)
            return true;
        var goesOn = true;
        foreach (var link in _links)
        {
            if (link.Ends)
            {
                End();
                return false;
            }
            goesOn &= !link.Pauses;
        }
        return goesOn;
    }

    /// <summary>Moves on to a time after the start. A loop that ends on the way does so with its very last value.</summary>
    internal void MoveTo(double time)
    {
        (_time, _hasMoved) = (time, true);
        if (!HasReached(_delay))
            return;
        if (!_hasBegun)
        {
            _hasBegun = true;
            if (Seconds == 0 && _loops == Endless)
                _loops = 1;
            Begin();
            _onStart?.Invoke();
        }
        // Each of the calls may end it or start it anew.
        while (!IsOver && HasReached(_delay + (_loopsDone + 1.0) * Seconds))
            EndLoop();
        if (!IsOver && HasReached(_delay))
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
        if (IsOver)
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

    /// <summary>Sets an option and hands on the tween, in one line.</summary>
    Tween With<T>(T option) => this;

    sealed class Link(SceneObject scene, LinkKind kind)
    {
        // An object may be switched off and on again between two frames, as one from a pool.
        int _timesDeactivated = scene.TimesDeactivated;

        public bool Ends => scene.IsGone()
            || kind == LinkKind.EndWhenDisabled && (!scene.IsActiveInTree || scene.TimesDeactivated != _timesDeactivated);

        public bool Pauses => kind == LinkKind.PauseWhileDisabled && !scene.IsActiveInTree;

        public void Renew() => _timesDeactivated = scene.TimesDeactivated;
    }
}
