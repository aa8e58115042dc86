using Kesh.Infrastructure.Sequence;

namespace Gameplay.Sequence.EndElement;

/// <summary>A placeholder for incrementing the player's level. Does nothing, as <see cref="ResetDataAfterWin"/> does that.</summary>
public sealed class IncrementCurrentLevelElement : InstantElement
{
    protected override void Run(Dictionary<string, object?> context) { }
}
