using Kesh.Infrastructure.Sequence;

namespace Gameplay.Sequence.EndElement;

/// <summary>The place at which the player sees that he has won one more level in a row. There is no picture of it yet.</summary>
public sealed class WinStreakWinElement : InstantElement
{
    protected override void Run(Dictionary<string, object?> context) { }
}
