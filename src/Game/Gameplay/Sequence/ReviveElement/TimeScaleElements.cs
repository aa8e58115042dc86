using Kesh.Infrastructure.Sequence;
using Services;

namespace Gameplay.Sequence.ReviveElement;

/// <summary>
/// Changes the speed of the game's time, until <see cref="ResetTimeScaleElement"/> runs. The game doesn't use either yet.
/// </summary>
/// <param name="timeScale">The speed of the game's time, where 1 is the usual one.</param>
public sealed class AddTimeScaleElement(float timeScale) : InstantElement
{
    protected override void Run(Dictionary<string, object?> context) =>
        context.Add(GameSequenceTags.TimeScale, ServiceLocator.TimeScale.AddRequest(timeScale));
}

/// <summary>Removes the speed that <see cref="AddTimeScaleElement"/> has set. The game doesn't use it yet.</summary>
public sealed class ResetTimeScaleElement : InstantElement
{
    protected override void Run(Dictionary<string, object?> context) =>
        ServiceLocator.TimeScale.RemoveRequest((int)context[GameSequenceTags.TimeScale]!);
}
