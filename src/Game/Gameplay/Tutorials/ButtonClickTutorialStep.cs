using System.Numerics;
using Engine.Interface;
using Engine.Tasks;
using UI.Components.BaseUIComponent;

namespace Gameplay.Tutorials;

/// <summary>
/// Makes the player press a button. A copy of it above the dimmed screen takes the press. Meant for new tutorials; the game doesn't
/// use it yet.
/// </summary>
public sealed class ButtonClickTutorialStep : TutorialStepBase
{
    TutorialElementReference? _element;

    public required ReferenceElementProvider ElementProvider { get; init; }
    public required FingerTutorialElement Finger { get; init; }

    /// <summary>The offset from the button at which the finger first appears, in canvas units.</summary>
    public Vector2 FingerOffset { get; init; } = new(50, -50);

    public required TutorialFakeButtonElement FakeButtonElement { get; init; }
    public required TutorialCopyView CopyView { get; init; }
    public required UIElement Background { get; init; }

    public override async Task StartAsync()
    {
        // The screen of the button may open after the tutorial has started.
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
        // Further presses are ignored while the step is being hidden.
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
