using Kesh.Infrastructure.Sequence;

namespace Gameplay.Sequence.StartElement;

/// <summary>Does nothing, as the level's lose conditions reset its timer themselves.</summary>
public sealed class ResetLevelTimerElement : InstantElement
{
    protected override void Run(Dictionary<string, object?> context) { }
}

/// <summary>Does nothing, as flying rewards need no screen of their own.</summary>
public sealed class FlyingResourcesScreenElement : InstantElement
{
    protected override void Run(Dictionary<string, object?> context) { }
}
