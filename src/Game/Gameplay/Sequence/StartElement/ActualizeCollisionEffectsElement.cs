using Kesh.Infrastructure.Sequence;
using Services;

namespace Gameplay.Sequence.StartElement;

/// <summary>
/// Connects the effects of blocked arrows to the level's time limit, so that they can show the time that is lost.
/// </summary>
public sealed class ActualizeCollisionEffectsElement : InstantElement
{
    protected override void Run(Dictionary<string, object?> context) => ServiceLocator.RiruvuCollisionFeedback.ActualizeEffects();
}
