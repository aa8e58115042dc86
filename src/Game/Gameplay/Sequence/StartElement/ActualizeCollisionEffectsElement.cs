using Gameplay.Level.Revedo.View;
using Kesh.Infrastructure.Sequence;
using Kesh.Services;

namespace Gameplay.Sequence.StartElement;

/// <summary>The signs that an arrow is blocked tell what that costs in this level.</summary>
public sealed class ActualizeCollisionEffectsElement : InstantElement
{
    protected override void Run(Dictionary<string, object?> context) =>
        LocalServiceContainer.Get<RiruvuCollisionFeedbackService>()!.ActualizeEffects();
}
