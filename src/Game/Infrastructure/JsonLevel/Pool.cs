using Engine;
using Engine.Assets;

namespace Infrastructure.JsonLevel;

/// <summary>
/// Provides the last object in a container, the same one at each call. The game itself uses <see cref="Kesh.Services.Pool"/>, which
/// hands out objects and takes them back.
/// </summary>
public sealed class Pool(AssetReference itemTemplate, SceneObject container) : Component
{
    /// <summary>Returns the container's last object, which stays there. Creates it if the container is empty.</summary>
    public SceneObject Take() => container.Children is [.., var last] ? last : App.Current.Catalogue.Make(itemTemplate.Key, container);
}
