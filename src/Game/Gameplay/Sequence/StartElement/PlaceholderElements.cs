using Kesh.Infrastructure.Sequence;

namespace Gameplay.Sequence.StartElement;

/// <summary>An empty step on the way into a level: the lose conditions reset the level's timer themselves.</summary>
public sealed class ResetLevelTimerElement : InstantElement
{
    protected override void Run(Dictionary<string, object?> context) { }
}

/// <summary>An empty step on the way into a level: flying rewards need no screen of their own.</summary>
public sealed class FlyingResourcesScreenElement : InstantElement
{
    protected override void Run(Dictionary<string, object?> context) { }
}
