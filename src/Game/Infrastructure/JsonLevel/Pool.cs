using Engine;
using Engine.Assets;

namespace Infrastructure.JsonLevel;

/// <summary>Gives access to the last object in a container. The game uses <see cref="Kesh.Services.Pool"/> instead.</summary>
public sealed class Pool(AssetReference itemTemplate, SceneObject container) : Component
{
    /// <summary>Returns the container's last object without removing it. Creates one if the container is empty.</summary>
    public SceneObject Take() => container.Children is [.., var last] ? last : App.Current.Catalogue.Make(itemTemplate.Key, container);
}
