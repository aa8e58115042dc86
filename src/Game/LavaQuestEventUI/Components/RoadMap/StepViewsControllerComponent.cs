using System.Numerics;
using Engine;
using Engine.Interface;
using Engine.Tasks;

namespace LavaQuestEventUI.Components;

/// <summary>Creates the steps of a run, and keeps track of the current one.</summary>
public sealed class StepViewsControllerComponent : Component
{
    const string INSTANCE_STEP_NAME_FORMAT = "step_{0:000}";

    int _displayedCurrentStepIndex;

    public required Func<StepViewComponent> RegularStepTemplate { get; init; }
    public Func<StepViewComponent>? FirstStepTemplate { get; init; }

    /// <summary>The last step, if it is already on the road; null to create it like the others.</summary>
    public StepViewComponent? LastStepInstance { get; init; }

    public required UiComponent InstancesParent { get; init; }
    public required StepInstancesScrollPlacer PositionsSetter { get; init; }

    public StepViewComponent[] Instances { get; private set; } = [];

    /// <summary>The step that the birds are on; null before the steps have been created.</summary>
    public StepViewComponent? Current => Instances.ElementAtOrDefault(_displayedCurrentStepIndex);

    public void Setup(int currentStepIndex, int totalStepsCount)
    {
        _displayedCurrentStepIndex = currentStepIndex;
        var created = LastStepInstance == null ? totalStepsCount : totalStepsCount - 1;
        StepViewComponent[] steps = [.. Enumerable.Range(0, created).Select(CreateStep)];
        PositionsSetter.Set([.. steps.Select(static step => step.Rect)]);
        Instances = LastStepInstance == null ? steps : [.. steps, LastStepInstance];
        for (var i = 0; i < Instances.Length; i++)
        {
            var state = i < currentStepIndex ? StepViewComponent.State.Passed
                : i == currentStepIndex ? StepViewComponent.State.Current
                : StepViewComponent.State.Future;
            SetStepStateAsync(i, state, immediately: true).Forget();
        }
    }

    public async Task SetCurrentStepAsync(int index, bool immediately, CancellationToken cancellationToken = default)
    {
        await SetStepStateAsync(_displayedCurrentStepIndex, StepViewComponent.State.Passed, immediately, cancellationToken);
        _displayedCurrentStepIndex = index;
        await SetStepStateAsync(index, StepViewComponent.State.Current, immediately, cancellationToken);
    }

    public Task SetStepStateAsync(int index, StepViewComponent.State state, bool immediately, CancellationToken cancellationToken = default) =>
        Instances[index].SetStateAsync(state, index, immediately, cancellationToken);

    public Vector3 GetWorldPosition(int stepIndex) => Instances[stepIndex].GetWorldPosition();
    public Vector3 GetWorldPlayerPositionOnSurface(int stepIndex) => Instances[stepIndex].GetWorldPlayerPositionOnSurface();
    public Vector3 GetWorldRandomPositionOnSurface(int stepIndex) => Instances[stepIndex].GetWorldRandomPositionOnSurface();
    public Vector3 GetWorldRandomPositionOutOfSurface(int stepIndex) => Instances[stepIndex].GetWorldRandomPositionOutOfSurface();

    /// <summary>Creates a step behind all earlier ones, so that lower steps cover higher ones.</summary>
    StepViewComponent CreateStep(int index)
    {
        var step = (index == 0 ? FirstStepTemplate ?? RegularStepTemplate : RegularStepTemplate)();
        step.Name = string.Format(INSTANCE_STEP_NAME_FORMAT, index);
        InstancesParent.Add(step);
        step.Object.MoveToBack();
        step.SetPrizeState(state: false, immediately: true);
        step.SetMembersCountState(state: false, immediately: true);
        return step;
    }
}
