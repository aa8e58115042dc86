using DataStorage;
using Kesh.Infrastructure.Sequence;

namespace Gameplay.Sequence.StartElement;

/// <summary>Blocks the player's taps on the board, or allows them again.</summary>
public sealed class SetBlockArrowInput(bool state) : InstantElement
{
    protected override void Run(Dictionary<string, object?> context) => Data.Gameplay.Core.BlockArrowInput = state;
}
