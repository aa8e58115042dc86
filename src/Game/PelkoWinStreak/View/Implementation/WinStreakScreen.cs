using System.Globalization;
using Engine;
using Engine.Assets;
using Engine.Tasks;
using Engine.Tweens;
using Kesh.Services.Ui;
using Look;

namespace PelkoWinStreak.View.Implementation;

/// <summary>Shows the streak on a counter whose wheels turn to the new number. A click skips the animation.</summary>
[Template(Constants.SCREEN_NAME)]
public sealed partial class WinStreakScreen : WinStreakViewBase, IScreenController
{
    // In seconds.
    const float RibbonSeconds = 0.3f, BetweenWheels = 0.08f;

    int _prev, _current;
    bool _isNewRecord, _eventFired;
    CancellationTokenSource? _cancellation;

    /// <summary>Raised when the animation has ended, or the player has skipped it.</summary>
    public event Action? AnimationEnded;

    public event Action? OnClose;

    public SceneObject SceneObject => Object;

    /// <summary>The duration in which a wheel turns, in seconds.</summary>
    public float AnimationDuration { get; init; } = 0.9f;

    public override void Init(int current, bool isNewRecord)
    {
        Stop();
        _prev = current - 1;
        _current = current;
        _isNewRecord = RecordTag.IsDue(current, isNewRecord);
        // Only a new record shows this text, and the record before was one win less.
        _best.Say("WinStreak.Best", _prev);
        ShowWheels();
        Play().Forget();
    }

    public override void Init() => _skipAnimationButton.Clicked += InterruptAnimation;

    public override void DeInit()
    {
        EndAnimation();
        OnClose?.Invoke();
        OnClose = null;
    }

    /// <summary>Ends the animation, and shows the new number at once.</summary>
    public void InterruptAnimation()
    {
        Stop();
        UpdateCurrent();
        EndAnimation();
    }

    void Stop()
    {
        _cancellation?.Cancel();
        Tween.EndAll(this);
    }

    /// <summary>Shows the new number at once, and whether it is a record.</summary>
    void UpdateCurrent()
    {
        foreach (var wheel in _wheels)
            wheel.Turned = 1;
        _newRecordLabel.Active = _best.Active = _isNewRecord;
        if (_isNewRecord)
        {
            _newRecordLabel.Transform.LocalScale = default;
            _newRecordLabel.Transform.TweenScale(1, RibbonSeconds).Ease(Ease.OutBack).Target(this).LinkTo(this);
        }
    }

    void ShowWheels()
    {
        var next = _current.ToString(CultureInfo.InvariantCulture);
        var before = _prev.ToString(CultureInfo.InvariantCulture).PadLeft(next.Length);
        foreach (var wheel in _wheels)
            wheel.Object.Destroy();
        _wheels = [.. next.Select((digit, index) => new Wheel { Before = $"{before[index]}", Next = $"{digit}", Turned = digit == before[index] ? 1 : 0 })];
        _wheelsRow.Add(_wheels);
        _wheelsRow.Transform.LocalScale = new(MathF.Min(1, RoomForWheels / _wheelsRow.PreferredSize.X));
    }

    async Task Play()
    {
        _cancellation = CancellationTokenSource.CreateLinkedTokenSource(DestroyToken);
        TurnWheels();
        await Wait.Seconds(AnimationDuration, _cancellation.Token);
        UpdateCurrent();
        // Leaves some time to see the new number.
        await Wait.Seconds(AnimationDuration, _cancellation.Token);
        EndAnimation();
    }

    /// <summary>Turns the wheels one after the other, the last one first.</summary>
    void TurnWheels()
    {
        for (var i = 0; i < _wheels.Length; i++)
        {
            if (_wheels[i] is not { Turned: 0 } wheel)
                continue;
            var delay = BetweenWheels * (_wheels.Length - 1 - i);
            Tween.Float(0, 1, AnimationDuration, turned => wheel.Turned = turned).Delay(delay).Ease(Ease.OutCubic).Target(this).LinkTo(this);
        }
        Tween.Float(0, 1, AnimationDuration, share => _arrows.Risen = share).Ease(Ease.OutCubic).Target(this).LinkTo(this);
    }

    void EndAnimation()
    {
        if (_eventFired)
            return;
        _eventFired = true;
        AnimationEnded?.Invoke();
        AnimationEnded = null;
    }
}
