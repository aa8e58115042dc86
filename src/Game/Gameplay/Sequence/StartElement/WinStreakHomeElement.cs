using Kesh.Infrastructure.Sequence;

namespace Gameplay.Sequence.StartElement;

/// <summary>The place at which the home screen shows how many levels the player has won in a row. There is no picture of it yet.</summary>
public sealed class WinStreakHomeElement : InstantElement
{
    protected override void Run(Dictionary<string, object?> context) { }
}
