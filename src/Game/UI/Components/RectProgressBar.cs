using System.Numerics;
using Engine;
using Engine.Interface;

namespace UI.Components;

/// <summary>Fills an image up to a progress from 0 to 1. Changes are animated, even while the game is paused.</summary>
public sealed class RectProgressBar : UiComponent, IProgress<float>
{
    float _progress, _lastProgress, _targetProgress, _passedTime;

    /// <summary>The direction in which the fill grows.</summary>
    public enum Direction { LeftToRight, RightToLeft, BottomToTop, TopToBottom }

    public Direction FillDirection { get; init; }

    /// <summary>The image that is filled. It covers the whole bar.</summary>
    public required Image Fill
    {
        get;
        init
        {
            field = value;
            Add(value);
        }
    }

    /// <summary>In seconds.</summary>
    public float LerpTime { get; init; } = 0.5f;

    /// <summary>The gap between a full fill and the end of the bar.</summary>
    public float ExtraOffset { get; init; }

    public bool IsAnimating => _progress != _targetProgress;

    public void Report(float value) => SetTargetProgress(value);

    public void SetTargetProgress(float value)
    {
        _lastProgress = _progress;
        _targetProgress = Math.Clamp(value, 0, 1);
        _passedTime = 0;
    }

    public void ResetValues()
    {
        (_lastProgress, _targetProgress, _passedTime) = (0, 0, 0);
        Display(0);
    }

    /// <summary>Shows a value until the next frame, in which the bar moves on to its target.</summary>
    public void Display(float value)
    {
        _progress = Math.Clamp(value, 0, 1);
        var length = FillDirection is Direction.LeftToRight or Direction.RightToLeft ? Rect.Width : Rect.Height;
        // The bar has no length before its first layout.
        Fill.FillAmount = length > 0 ? _progress * (1 - ExtraOffset / length) : _progress;
    }

    /// <summary>Returns the middle of the fill's moving edge, in world coordinates.</summary>
    public Vector3 GetCurrentWorldPosition()
    {
        // In this rectangle, Top is the lower edge, because Y points up.
        var rect = Rect.Rect;
        return Rect.PointToWorld(FillDirection switch
        {
            Direction.LeftToRight => new(rect.Left + rect.Width * _progress, rect.MidY, 0),
            Direction.RightToLeft => new(rect.Right - rect.Width * _progress, rect.MidY, 0),
            Direction.BottomToTop => new(rect.MidX, rect.Top + rect.Height * _progress, 0),
            Direction.TopToBottom => new(rect.MidX, rect.Bottom - rect.Height * _progress, 0),
        });
    }

    protected override void OnCreated() => Fill.FillFrom = FillDirection switch
    {
        Direction.LeftToRight => FillFrom.Left,
        Direction.RightToLeft => FillFrom.Right,
        Direction.BottomToTop => FillFrom.Bottom,
        Direction.TopToBottom => FillFrom.Top,
    };

    protected override void OnStarted() => Display(_targetProgress);

    protected override void OnFrame()
    {
        if (!IsAnimating)
            return;
        Display(_passedTime < LerpTime ? float.Lerp(_lastProgress, _targetProgress, _passedTime / LerpTime) : _targetProgress);
        _passedTime += Time.RealDelta;
    }
}
