using Engine;
using Engine.Assets;

namespace Infrastructure.JsonLevel;

/// <summary>Provides objects from a container. The game itself uses <see cref="Kesh.Services.Pool"/>.</summary>
public sealed class Pool(AssetReference itemTemplate, SceneObject container) : Component
{
    /// <summary>Returns the container's last object without removing it. Creates one if the container is empty.</summary>
    public SceneObject Take() => container.Children is [.., var last] ? last : App.Current.Catalogue.Make(itemTemplate.Key, container);
}
