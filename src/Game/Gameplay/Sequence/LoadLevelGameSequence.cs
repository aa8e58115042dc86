using Kesh.Infrastructure.Sequence;

namespace Gameplay.Sequence;

/// <summary>Loads the level that a developer has chosen in their menu onto the board, without starting it.</summary>
public sealed class LoadLevelGameSequence : GameSequence
{
    public LoadLevelGameSequence() => Elements.AddRange(WayIntoLevel.Load());
}
