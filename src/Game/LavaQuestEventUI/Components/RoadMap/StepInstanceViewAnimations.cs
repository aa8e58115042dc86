using Engine;
using Engine.Interface;
using Engine.Tasks;
using Engine.Tweens;
using UI.Components.BaseUIComponent;

namespace LavaQuestEventUI.Components.Animation;

/// <summary>Shows whether a step is ahead of the birds, is the current one, or has been passed.</summary>
public abstract class StepInstanceViewAnimation : Component
{
    public abstract Task AnimateTransitionToAsync(StepViewComponent.State to, CancellationToken cancellationToken);
    public abstract void ImmediatelySetToState(StepViewComponent.State state);
}

/// <summary>
/// Fades a step that the birds have passed. The game's own steps use <see cref="StepInstanceViewAnimationSwitcher"/> instead.
/// </summary>
public sealed class StepInstanceViewAnimationFade : StepInstanceViewAnimation
{
    public CanvasGroup? CanvasGroup { get; init; }
    public float Duration { get; init; } = 0.5f;
    public float Active { get; init; } = 1;
    public float Inactive { get; init; } = 0.2f;

    public float GetFadeValue(StepViewComponent.State state) => state is StepViewComponent.State.Future or StepViewComponent.State.Current ? Active : Inactive;

    public override void ImmediatelySetToState(StepViewComponent.State state) => CanvasGroup?.Alpha = GetFadeValue(state);

    public override async Task AnimateTransitionToAsync(StepViewComponent.State to, CancellationToken cancellationToken)
    {
        if (CanvasGroup != null && !cancellationToken.IsCancellationRequested)
            await CanvasGroup.TweenAlpha(GetFadeValue(to), Duration)
                .LinkTo(this, LinkKind.EndWhenDisabled).LinkTo(CanvasGroup, LinkKind.EndWhenDisabled).Done(cancellationToken);
    }
}

/// <summary>Shows a different element for each state of a step.</summary>
public sealed class StepInstanceViewAnimationSwitcher : StepInstanceViewAnimation
{
    public required UIElement CurrentState { get; init; }
    public required UIElement PassedState { get; init; }
    public required UIElement FutureState { get; init; }

    public override void ImmediatelySetToState(StepViewComponent.State state)
    {
        if (state == StepViewComponent.State.None)
            return;
        foreach (var look in (UIElement[])[CurrentState, PassedState, FutureState])
            ShowHideViewAsync(look, look == LookOf(state), immediately: true, default).Forget();
    }

    public override async Task AnimateTransitionToAsync(StepViewComponent.State to, CancellationToken cancellationToken)
    {
        if (LookOf(to) is not { } look)
            return;
        using var end = CancellationTokenSource.CreateLinkedTokenSource(cancellationToken, DisableToken);
        UIElement[] others = [.. ((UIElement[])[CurrentState, PassedState, FutureState]).Where(other => other != look)];
        await Task.WhenAll(others.Select(other => ShowHideViewAsync(other, value: false, immediately: false, end.Token)));
        await ShowHideViewAsync(look, value: true, immediately: false, end.Token);
    }

    UIElement? LookOf(StepViewComponent.State state) => state switch
    {
        StepViewComponent.State.Current => CurrentState,
        StepViewComponent.State.Passed => PassedState,
        StepViewComponent.State.Future => FutureState,
        StepViewComponent.State.None => null,
    };

    static Task ShowHideViewAsync(UIElement element, bool value, bool immediately, CancellationToken cancellationToken)
    {
        if (cancellationToken.IsCancellationRequested || element.IsShown == value)
            return Task.CompletedTask;
        return value ? element.ShowAsync(immediately, cancellationToken) : element.HideAsync(immediately, cancellationToken);
    }
}
