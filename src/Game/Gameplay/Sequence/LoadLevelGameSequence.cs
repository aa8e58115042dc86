using Kesh.Infrastructure.Sequence;

namespace Gameplay.Sequence;

/// <summary>Loads another level onto the board without starting it.</summary>
public sealed class LoadLevelGameSequence : GameSequence
{
    public LoadLevelGameSequence() => Elements.AddRange(WayIntoLevel.Load());
}
