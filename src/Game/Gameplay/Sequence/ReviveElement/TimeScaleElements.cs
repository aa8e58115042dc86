using Kesh.Infrastructure.Sequence;
using Services;

namespace Gameplay.Sequence.ReviveElement;

/// <summary>Lets the game's time run at another speed, until <see cref="ResetTimeScaleElement"/>.</summary>
/// <param name="timeScale">1 is the usual speed.</param>
public sealed class AddTimeScaleElement(float timeScale) : InstantElement
{
    protected override void Run(Dictionary<string, object?> context) =>
        context.Add(GameSequenceTags.TimeScale, ServiceLocator.TimeScale.AddRequest(timeScale));
}

/// <summary>Takes back what <see cref="AddTimeScaleElement"/> has asked for.</summary>
public sealed class ResetTimeScaleElement : InstantElement
{
    protected override void Run(Dictionary<string, object?> context) =>
        ServiceLocator.TimeScale.RemoveRequest((int)context[GameSequenceTags.TimeScale]!);
}
