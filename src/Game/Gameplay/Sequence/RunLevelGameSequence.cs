using Gameplay.Sequence.StartElement;
using Kesh.Infrastructure.Sequence;

namespace Gameplay.Sequence;

/// <summary>The straight way back into the level that the player has just left.</summary>
public sealed class RunLevelGameSequence : InitGameSequence
{
    public RunLevelGameSequence() => Elements.AddRange(
    [
        new LavaProgressInHomeElement(),
        new ClearDataSceneReferencesElement(),
        .. WayIntoLevel.Load(),
        .. WayIntoLevel.Enter(isFromHome: false),
    ]);
}
