using Gameplay.Sequence.StartElement;
using Kesh.Infrastructure.Sequence;

namespace Gameplay.Sequence;

/// <summary>Leads directly back into the level that the player has just left, without the home screen.</summary>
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
