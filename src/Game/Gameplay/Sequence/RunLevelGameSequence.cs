using Gameplay.Sequence.StartElement;
using Kesh.Infrastructure.Sequence;

namespace Gameplay.Sequence;

/// <summary>Leads directly back into the level that the player has just left, without the home screen.</summary>
public sealed class RunLevelGameSequence : InitGameSequence
{
    public RunLevelGameSequence() => Elements.AddRange(
    [
        // The lost level may have ended the player's lava quest.
        new LavaProgressInHomeElement(),
        new ClearDataSceneReferencesElement(),
        .. WayIntoLevel.Load(),
        .. WayIntoLevel.Enter(isFromHome: false),
    ]);
}
