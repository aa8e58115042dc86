using System.Numerics;
using Engine;
using Engine.Assets;
using Engine.Drawing;
using Engine.Interface;
using Kesh.Configs;

namespace Kesh.EngineExtensions;

/// <summary>
/// A reference to a template with this component on its root. The caller owns the instances. Templates are created by code, so
/// the asynchronous methods complete immediately.
/// </summary>
public record AssetReferenceCustom<T>(string Key) : AssetReference<T>(Key) where T : Component
{
    public T? Instantiate() => App.Current.Catalogue.Make(Key).Get<T>();

    public Task<T?> InstantiateAsync(IProgress<float>? progress = null)
    {
        var component = Instantiate();
        progress?.Report(1);
        return Task.FromResult(component);
    }

    /// <summary>
    /// Creates an instance under the parent. The template's pose is used in world space, or relative to the parent.
    /// </summary>
    public Task<T?> InstantiateAsync(bool instantiateInWorldSpace, SceneObject parent)
    {
        var instance = App.Current.Catalogue.Make(Key, instantiateInWorldSpace ? null : parent);
        if (instantiateInWorldSpace)
            instance.SetParent(parent, keepPose: true);
        return Task.FromResult(instance.Get<T>());
    }

    public Task<T?> InstantiateAsync(SceneObject parent, Vector3 position, Quaternion rotation) =>
        Task.FromResult(App.Current.Catalogue.Make(Key, parent, position, rotation).Get<T>());
}

public sealed record AssetReferenceCamera(string Key) : AssetReferenceCustom<Camera>(Key);

public sealed record AssetReferenceCanvas(string Key) : AssetReferenceCustom<Canvas>(Key);

public sealed record AssetReferenceMeshRender(string Key) : AssetReferenceCustom<MeshRenderer>(Key);

public static class AssetReferenceSpriteExtension
{
    /// <summary>Returns the picture, and loads it first if necessary.</summary>
    public static async Task<Picture?> GetSpriteAsync(this AssetReference<Picture> reference) =>
        reference.Handle is { IsValid: true } held ? held.Result : await reference.Load();
}

/// <summary>Marks a property that holds the name of a group in the catalogue.</summary>
public sealed class CatalogueTagAttribute() : RefersToAttribute("group");
