using Kesh.Infrastructure.Sequence;

namespace Gameplay.Sequence.EndElement;

/// <summary>
/// Does nothing, as <see cref="ResetDataAfterWin"/> increments the player's level. The game doesn't use it.
/// </summary>
public sealed class IncrementCurrentLevelElement : InstantElement
{
    protected override void Run(Dictionary<string, object?> context) { }
}
