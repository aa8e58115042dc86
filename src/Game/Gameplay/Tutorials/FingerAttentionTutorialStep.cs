using System.Numerics;

namespace Gameplay.Tutorials;

/// <summary>Shows a finger at the point where the player should tap.</summary>
public sealed class FingerAttentionTutorialStep : GuidingTutorialStep
{
    public required FingerTutorialElement Finger { get; init; }

    protected override Task ShowAsync(Vector2 position) => Finger.ShowInfinityClickAsync(position, immediately: false);
    protected override void PointAt(Vector2 position) => Finger.MoveTo(position);
    protected override Task HideAsync() => Finger.HideAsync(immediately: false);
}
