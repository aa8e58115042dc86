using Kesh.Infrastructure.Sequence;

namespace Gameplay.Sequence;

/// <summary>From a lost level back to it, or home.</summary>
public sealed class LoseGameSequence : GameSequence;
