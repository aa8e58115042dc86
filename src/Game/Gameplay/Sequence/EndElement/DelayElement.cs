using Engine.Tasks;
using Kesh.Infrastructure.Sequence;

namespace Gameplay.Sequence.EndElement;

/// <summary>Waits for a number of seconds in game time. The game doesn't use it yet.</summary>
public sealed class DelayElement(float delay) : LastingElement
{
    protected override async Task Run(Dictionary<string, object?> context) => await Wait.Seconds(delay);
}
