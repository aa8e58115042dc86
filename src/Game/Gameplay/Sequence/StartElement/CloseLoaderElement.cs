using Engine;
using Kesh.Infrastructure.Loading;
using Kesh.Infrastructure.Sequence;

namespace Gameplay.Sequence.StartElement;

/// <summary>Closes the loading screen, which covered the scene while it was being created.</summary>
public sealed class CloseLoaderElement : InstantElement
{
    protected override void Run(Dictionary<string, object?> context) => App.Current.World.Find<SceneLoader>()?.Close();
}
