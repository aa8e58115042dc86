using Engine;
using Kesh.Infrastructure.Loading;
using Kesh.Infrastructure.Sequence;

namespace Gameplay.Sequence.StartElement;

/// <summary>Lets the player see the scene, which was covered while it was made.</summary>
public sealed class CloseLoaderElement : InstantElement
{
    protected override void Run(Dictionary<string, object?> context) => App.Current.World.Find<SceneLoader>()?.Close();
}
