using System.Numerics;
using Engine.Interface;
using Engine.Tweens;

namespace UI.Components;

/// <summary>Moves an element from one place to another, once or again and again.</summary>
public sealed class TweenUIMover : UiComponent
{
    Tween? _tween;

    /// <summary>Begins whenever it is enabled.</summary>
    public bool AutoPlay { get; init; }

    /// <summary>The element on the same object, unless another one is given.</summary>
    public UiComponent Movable { get => field ?? this; init; }

    public Vector2 StartPosition { get; init; }
    public Vector2 TargetPosition { get; init; }
    public Easing Ease { get; init; }

    // In seconds.
    public float Delay { get; init; }
    public float Duration { get; init; } = 1;

    /// <summary>Below zero without end.</summary>
    public int Loops { get; init; }

    public LoopKind LoopType { get; init; }

    /// <summary>It stands at its start at once, also while the delay lasts.</summary>
    public void Play()
    {
        Stop();
        var rect = Movable.Rect;
        rect.AnchoredPosition = StartPosition;
        _tween = rect.TweenAnchoredPosition(TargetPosition, Duration).Ease(Ease).Delay(Delay).LinkTo(Movable);
        if (Loops < 0)
            _tween.Forever(LoopType);
        else
            _tween.Loops(Math.Max(Loops, 1), LoopType);
    }

    public void Stop()
    {
        _tween?.End();
        _tween = null;
    }

    protected override void OnEnabled()
    {
        if (AutoPlay)
            Play();
    }

    protected override void OnDisabled() => Stop();
}
