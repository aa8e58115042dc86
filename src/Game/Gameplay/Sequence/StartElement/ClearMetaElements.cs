using Kesh.Infrastructure.Sequence;
using Kesh.Services;
using UI.RoadMap;

namespace Gameplay.Sequence.StartElement;

/// <summary>Shuts down the road map after the home screen has closed.</summary>
public sealed class ClearMetaElements : InstantElement
{
    protected override void Run(Dictionary<string, object?> context) => GlobalServiceContainer.Get<RoadMapService>()?.DeInit();
}
