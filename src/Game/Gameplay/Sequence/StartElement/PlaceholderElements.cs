using Kesh.Infrastructure.Sequence;

namespace Gameplay.Sequence.StartElement;

/// <summary>The place at which a timer of the level would begin anew. The level's own conditions take care of that.</summary>
public sealed class ResetLevelTimerElement : InstantElement
{
    protected override void Run(Dictionary<string, object?> context) { }
}

/// <summary>The place for a screen that things fly over. They fly without one.</summary>
public sealed class FlyingResourcesScreenElement : InstantElement
{
    protected override void Run(Dictionary<string, object?> context) { }
}
