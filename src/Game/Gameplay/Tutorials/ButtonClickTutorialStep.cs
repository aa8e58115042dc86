using System.Numerics;
using Engine.Interface;
using Engine.Tasks;
using UI.Components.BaseUIComponent;

namespace Gameplay.Tutorials;

/// <summary>Has the player press a button. It is shown once more over the dimmed screen, and there it can be pressed.</summary>
public sealed class ButtonClickTutorialStep : TutorialStepBase
{
    TutorialElementReference? _element;

    public required ReferenceElementProvider ElementProvider { get; init; }
    public required FingerTutorialElement Finger { get; init; }

    /// <summary>Where the finger comes from, in canvas units.</summary>
    public Vector2 FingerOffset { get; init; } = new(50, -50);

    public required TutorialFakeButtonElement FakeButtonElement { get; init; }
    public required TutorialCopyView CopyView { get; init; }
    public required UIElement Background { get; init; }

    public override async Task StartAsync()
    {
        // Its screen may come later than the tutorial.
        await Wait.Until(() => ElementProvider.IsThere, Token);
        _element = ElementProvider.Get()!;
        CopyView.Set(_element.Rect, _element.SceneObject);
        FakeButtonElement.Setup(_element.Rect);
        FakeButtonElement.SetCallback(Press);
        Finger.SetFollowTarget(_element.Rect);
        var position = new Vector2(_element.Rect.Position.X, _element.Rect.Position.Y);
        await Finger.ShowInfinityClickAsync(position + FingerOffset * Canvas.PixelsPerUnit, immediately: false);
    }

    public override void Complete() => HideAndComplete().Forget();

    public override Task StopAsync()
    {
        CopyView.Dispose();
        FakeButtonElement.Active = false;
        return Task.CompletedTask;
    }

    void Press()
    {
        // One press is enough, however long the rest takes to go.
        FakeButtonElement.Active = false;
        _element!.Callback?.Invoke();
        Complete();
    }

    async Task HideAndComplete()
    {
        await Task.WhenAll(Background.HideAsync(immediately: false), Finger.HideAsync(immediately: false));
        base.Complete();
    }
}
