using System.Numerics;

namespace Gameplay.Tutorials;

/// <summary>Shows an element with a text or a picture until the step is complete.</summary>
public sealed class ViewElementTutorialStep : GuidingTutorialStep
{
    public required ViewTutorialElement View { get; init; }

    protected override Task ShowAsync(Vector2 position) => View.ShowAsync(immediately: false);
    protected override void PointAt(Vector2 position) => View.SetPosition(position);
    protected override Task HideAsync() => View.HideAsync(immediately: false);
}
