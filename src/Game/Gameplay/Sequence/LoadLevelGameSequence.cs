using Kesh.Infrastructure.Sequence;

namespace Gameplay.Sequence;

/// <summary>Puts another level on the board, where nobody plays yet.</summary>
public sealed class LoadLevelGameSequence : GameSequence
{
    public LoadLevelGameSequence() => Elements.AddRange(WayIntoLevel.Load());
}
