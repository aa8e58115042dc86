using System.Numerics;
using Engine.Interface;
using Engine.Tasks;
using UI.Components.BaseUIComponent;

namespace Gameplay.Tutorials;

/// <summary>Shows a finger that demonstrates how to swipe over the board.</summary>
public sealed class FigureSwipeTutorialStep : GuidingTutorialStep
{
    const float DelaySeconds = 0.5f;

    bool _blockGamePlayInput;
    Vector2? _swipeStart;

    /// <summary>The offset from the start of the swipe to its end, in canvas units.</summary>
    public Vector2 SwipeFinishPointOffset { get; init; }

    /// <summary>The duration of a swipe, in seconds.</summary>
    public float SwipeDurationIn { get; init; } = 1;

    /// <summary>
    /// How long <see cref="IsGamePlayInputsAvailable"/> is false after the start of the step, in seconds. The game doesn't use it yet.
    /// </summary>
    public float TimeToBlockInput { get; init; } = 0.75f;

    public required FingerTutorialElement Finger { get; init; }
    public required UIElement Message { get; init; }

    public override bool IsGamePlayInputsAvailable() => !_blockGamePlayInput;

    public override Task StartAsync()
    {
        BlockInput().Forget();
        return base.StartAsync();
    }

    protected override async Task ShowAsync(Vector2 position)
    {
        await Wait.Seconds(DelaySeconds, Token);
        // The player may have dragged the board before the message appears.
        if (IsComplete)
            return;
        await Message.ShowAsync(immediately: false);
        if (IsComplete)
            return;
        await Finger.ShowAsync(position, immediately: false);
        Swipe(position);
    }

    protected override void PointAt(Vector2 position)
    {
        if (_swipeStart is { } start && start != position)
            Swipe(position);
    }

    protected override Task HideAsync() => Task.WhenAll(Message.HideAsync(immediately: false), Finger.HideAsync(immediately: false));

    void Swipe(Vector2 from)
    {
        _swipeStart = from;
        Finger.MoveTo(from);
        Finger.SwipeAsync(from + SwipeFinishPointOffset * Canvas.PixelsPerUnit, SwipeDurationIn, infinity: true).Forget();
    }

    async Task BlockInput()
    {
        _blockGamePlayInput = true;
        await Wait.Seconds(TimeToBlockInput, Token);
        _blockGamePlayInput = false;
    }
}
