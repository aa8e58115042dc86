using Kesh.Infrastructure.Sequence;

namespace Gameplay.Sequence;

/// <summary>The player has another chance: the play goes on.</summary>
public sealed class ReviveGameSequence : GameSequence;
