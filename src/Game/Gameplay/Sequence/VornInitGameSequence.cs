using Kesh.Infrastructure.Sequence;

namespace Gameplay.Sequence;

/// <summary>The beginning: by way of the home screen, if that is due, into the level.</summary>
public sealed class VornInitGameSequence : InitGameSequence;
