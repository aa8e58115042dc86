using Kesh.Infrastructure.Sequence;

namespace Gameplay.Sequence;

/// <summary>From the last arrow to the next level.</summary>
public sealed class WinGameSequence : GameSequence;
