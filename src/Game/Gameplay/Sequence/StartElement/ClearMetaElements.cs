using Kesh.Infrastructure.Sequence;
using Kesh.Services;
using UI.RoadMap;

namespace Gameplay.Sequence.StartElement;

/// <summary>The home screen is gone, and the road map with it.</summary>
public sealed class ClearMetaElements : InstantElement
{
    protected override void Run(Dictionary<string, object?> context) => GlobalServiceContainer.Get<RoadMapService>()?.DeInit();
}
