using Engine;
using Engine.Interface;
using Kesh.LavaQuestEventUI.Components.Animations;

namespace LavaQuestEventUI.Components.EventInformation;

/// <summary>
/// Shows the number of remaining birds in the text on the same object, as in "61/100". Changes that aren't immediate need a
/// <see cref="TextCounterAnimationComponent"/> on that object, which counts to the new number.
/// </summary>
public sealed class ParticipantsIndicatorComponent : Component
{
    public string Format { get; init; } = "{0}/{1}";

    public void Set(int currentPlayersCount, int prevPlayersCount, int totalPlayersCount, bool immediately)
    {
        if (immediately)
        {
            SetLabel(string.Format(Format, currentPlayersCount, totalPlayersCount));
            return;
        }
        var label = Get<Label>()!;
        if (Get<TextPulseColorAnimationComponent>() is { } pulse)
        {
            pulse.SetTarget(label);
            pulse.Play(immediately: false);
        }
        if (Get<TextCounterAnimationComponent>() is { } counter)
        {
            counter.SetTarget(label);
            counter.Play(currentPlayersCount, prevPlayersCount, totalPlayersCount, Format);
        }
    }

    public void SetLabel(string value) => Get<Label>()!.Text = value;
}

/// <summary>Shows the number of completed steps in the text on the same object, as in "3/7".</summary>
public sealed class StepsProgressIndicatorComponent : Component
{
    public string Format { get; init; } = "{0}/{1}";

    /// <param name="totalStepsCount">The number of steps including the lava's bank, which isn't counted in the text.</param>
    public void Set(int currentStepIndex, int totalStepsCount, bool immediately)
    {
        SetupLabel(string.Format(Format, currentStepIndex, totalStepsCount - 1));
        if (immediately || Get<TextPulseColorAnimationComponent>() is not { } pulse)
            return;
        pulse.SetTarget(Get<Label>()!);
        pulse.Play(immediately: false);
    }

    public void SetupLabel(string value) => Get<Label>()!.Text = value;
}
