using Kesh.Infrastructure.Sequence;

namespace Gameplay.Sequence;

/// <summary>Out of a level that a developer leaves.</summary>
public sealed class DebugGameSequence : GameSequence;
