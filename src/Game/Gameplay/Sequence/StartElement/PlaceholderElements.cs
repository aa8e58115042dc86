using Kesh.Infrastructure.Sequence;

namespace Gameplay.Sequence.StartElement;

/// <summary>Reserved: finishes immediately. The lose conditions reset the level's timer.</summary>
public sealed class ResetLevelTimerElement : InstantElement
{
    protected override void Run(Dictionary<string, object?> context) { }
}

/// <summary>Reserved: finishes immediately. Flying rewards need no screen of their own.</summary>
public sealed class FlyingResourcesScreenElement : InstantElement
{
    protected override void Run(Dictionary<string, object?> context) { }
}
