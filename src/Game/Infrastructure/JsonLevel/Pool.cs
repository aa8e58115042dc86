using Engine;
using Engine.Assets;

namespace Infrastructure.JsonLevel;

/// <summary>Objects that lie ready in a container. The game itself uses <see cref="Kesh.Services.Pool"/>.</summary>
public sealed class Pool(AssetReference itemTemplate, SceneObject container) : Component
{
    /// <summary>The last one in store, which stays there; a new one when there is none.</summary>
    public SceneObject Take() => container.Children is [.., var last] ? last : App.Current.Catalogue.Make(itemTemplate.Key, container);
}
