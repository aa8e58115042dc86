using DataStorage;
using Kesh.Infrastructure.Sequence;

namespace Gameplay.Sequence.EndElement;

/// <summary>Reads the number of the player's level, and leaves it: <see cref="ResetDataAfterWin"/> moves it on.</summary>
public sealed class IncrementCurrentLevelElement : InstantElement
{
    protected override void Run(Dictionary<string, object?> context) => _ = Data.Meta.CurrentLevel.Value;
}
