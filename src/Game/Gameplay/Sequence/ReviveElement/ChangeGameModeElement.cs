using DataStorage;
using Kesh.Infrastructure.Sequence;

namespace Gameplay.Sequence.ReviveElement;

/// <summary>Sets the game mode.</summary>
public sealed class ChangeGameModeElement(GameMode gameMode) : InstantElement
{
    protected override void Run(Dictionary<string, object?> context) => Data.Gameplay.Core.GameMode = gameMode;
}
