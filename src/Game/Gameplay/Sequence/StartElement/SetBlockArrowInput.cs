using DataStorage;
using Kesh.Infrastructure.Sequence;

namespace Gameplay.Sequence.StartElement;

/// <summary>Keeps the player's taps from the board, or lets them through.</summary>
public sealed class SetBlockArrowInput(bool state) : InstantElement
{
    protected override void Run(Dictionary<string, object?> context) => Data.Gameplay.Core.BlockArrowInput = state;
}
