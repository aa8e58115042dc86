using Kesh.Infrastructure.Sequence;

namespace Gameplay.Sequence;

/// <summary>Straight into the level once more.</summary>
public sealed class RunLevelGameSequence : InitGameSequence;
