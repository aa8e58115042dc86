using DataStorage;
using Kesh.Infrastructure.Sequence;

namespace Gameplay.Sequence.EndElement;

/// <summary>Reads the player's current level without changing it: <see cref="ResetDataAfterWin"/> increments it.</summary>
public sealed class IncrementCurrentLevelElement : InstantElement
{
    protected override void Run(Dictionary<string, object?> context) => _ = Data.Meta.CurrentLevel.Value;
}
