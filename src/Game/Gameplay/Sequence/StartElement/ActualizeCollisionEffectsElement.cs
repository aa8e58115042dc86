using Kesh.Infrastructure.Sequence;
using Services;

namespace Gameplay.Sequence.StartElement;

/// <summary>Lets the signs that an arrow is blocked tell what that costs in this level.</summary>
public sealed class ActualizeCollisionEffectsElement : InstantElement
{
    protected override void Run(Dictionary<string, object?> context) => ServiceLocator.RiruvuCollisionFeedback.ActualizeEffects();
}
