using System.Numerics;
using Engine.Interface;
using Engine.Tweens;

namespace UI.Components;

/// <summary>
/// Moves an element from one position to another, once or repeatedly. Meant for new screens; the game doesn't use it yet.
/// </summary>
public sealed class TweenUIMover : UiComponent
{
    Tween? _tween;

    /// <summary>Whether the movement starts whenever the component is enabled.</summary>
    public bool AutoPlay { get; init; }

    /// <summary>The element to move; by default the one on the same object.</summary>
    public UiComponent Movable { get => field ?? this; init; }

    public Vector2 StartPosition { get; init; }
    public Vector2 TargetPosition { get; init; }
    public Easing Ease { get; init; }

    // In seconds.
    public float Delay { get; init; }
    public float Duration { get; init; } = 1;

    /// <summary>How often the movement plays; endlessly if negative.</summary>
    public int Loops { get; init; }

    public LoopKind LoopType { get; init; }

    /// <summary>Starts the movement. The element jumps to its start position at once, even if there is a delay.</summary>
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
