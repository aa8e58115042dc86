using Engine.Tasks;
using Kesh.Infrastructure.Sequence;

namespace Gameplay.Sequence.EndElement;

/// <summary>Waits, in seconds of the game's time.</summary>
public sealed class DelayElement(float delay) : LastingElement
{
    protected override async Task Run(Dictionary<string, object?> context) => await Wait.Seconds(delay);
}
