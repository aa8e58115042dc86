using System.Numerics;
using Components.EventInformation.Animations;
using Components.EventInformation.Results;
using Engine.Interface;
using LavaQuestEventUI.Components.Animation;
using LavaQuestEventUI.Components.EventInformation;

namespace LavaQuestEventUI.Components;

/// <summary>
/// A step on the road. It finds its parts among the components on and below its object: the positions of birds, the panel with
/// the prize, and the one with the number of birds.
/// </summary>
public sealed class StepViewComponent : UiComponent
{
    State _state;

    public enum State { None, Future, Current, Passed }

    /// <summary>The label that shows the index of the step; null for none.</summary>
    public Label? IndexStepLabel { get; init; }

    StepViewOutOfSurfacePositionProvider? Surface => Get<StepViewOutOfSurfacePositionProvider>();

    public async Task SetStateAsync(State state, int number, bool immediately, CancellationToken cancellationToken)
    {
        if (Get<StepInstanceViewAnimation>() is { } animation)
        {
            if (!immediately)
                await animation.AnimateTransitionToAsync(state, cancellationToken);
            // Also completes an animation that was cancelled.
            animation.ImmediatelySetToState(state);
        }
        _state = state;
        IndexStepLabel?.Text = $"{number}";
    }

    public Vector3 GetWorldPosition() => Transform.Position;
    public Vector3 GetWorldPlayerPositionOnSurface() => Surface?.GetWorldPlayerPositionOnSurface() ?? default;
    public Vector3 GetWorldRandomPositionOnSurface() => Surface?.GetWorldRandomPositionOnSurface() ?? default;
    public Vector3 GetWorldRandomPositionOutOfSurface() => Surface?.GetWorldRandomPositionOutOfSurface() ?? default;

    public void SetPrizeState(bool state, bool immediately) => Part<ShowRewardPanelAnimationComponent>()?.SetupState(state, immediately);
    public void SetPrizeInfo(int reward) => Part<EventCurrentPrizeInfoComponent>()?.SetupReward(reward);
    public void SetMembersCountState(bool state, bool immediately) => Part<MembersCountPanelComponent>()?.SetupState(state, immediately);

    public void SetMembersCountInfo(int currentPlayersCount, int totalPlayersCount) =>
        Part<ParticipantsIndicatorComponent>()?.Set(currentPlayersCount, prevPlayersCount: currentPlayersCount, totalPlayersCount, immediately: true);

    public override string ToString() => $"{base.ToString()}, {_state}";

    T? Part<T>() where T : class => Object.Find<T>(inactiveToo: true);
}
