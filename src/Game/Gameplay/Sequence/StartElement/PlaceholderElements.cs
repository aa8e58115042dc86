using Kesh.Infrastructure.Sequence;

namespace Gameplay.Sequence.StartElement;

/// <summary>A placeholder for resetting the level's timer. Does nothing, as the lose conditions do that themselves.</summary>
public sealed class ResetLevelTimerElement : InstantElement
{
    protected override void Run(Dictionary<string, object?> context) { }
}

/// <summary>A placeholder for a screen of flying rewards. Does nothing, as they need none of their own.</summary>
public sealed class FlyingResourcesScreenElement : InstantElement
{
    protected override void Run(Dictionary<string, object?> context) { }
}
