using Kesh.Infrastructure.Sequence;

namespace Gameplay.Sequence.StartElement;

/// <summary>Creates the controller that decides how the level ends.</summary>
public sealed class GameplayControllerElement : InstantElement, IVitalElement
{
    protected override void Run(Dictionary<string, object?> context) => context.Add(GameSequenceTags.GameplayController, new GameplayController());
}
