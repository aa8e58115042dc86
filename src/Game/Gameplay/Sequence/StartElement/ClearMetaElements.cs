using Kesh.Infrastructure.Sequence;
using Kesh.Services;
using UI.RoadMap;

namespace Gameplay.Sequence.StartElement;

/// <summary>Ends the road map, which has gone with the home screen.</summary>
public sealed class ClearMetaElements : InstantElement
{
    protected override void Run(Dictionary<string, object?> context) => GlobalServiceContainer.Get<RoadMapService>()?.DeInit();
}
