using System.Numerics;
using Engine;

namespace Kesh.Services;

/// <summary>Provides instances of templates, and keeps returned ones for reuse, the latest first.</summary>
public sealed class Pool : IService
{
    /// <summary>A position out of sight for new instances, as they are enabled before they are placed.</summary>
    static readonly Vector3 DefaultPosition = new(1000);

    /// <summary>The inactive parent of new instances, in which their components aren't enabled yet.</summary>
    readonly SceneObject _invisibleRoot = App.Current.World.Add(new SceneObject("PoolInvisibleRoot") { Active = false });
    readonly SceneObject _root = App.Current.World.Add(new SceneObject("Pool"));
    readonly Dictionary<string, Shelf> _shelves = [];

    /// <summary>Destroys the unused instances. Those in use remain.</summary>
    public void DeInit()
    {
        foreach (var shelf in _shelves.Values)
            foreach (var item in shelf.Free)
                item.GetSceneObject().Destroy();
        _shelves.Clear();
    }

    /// <summary>
    /// Returns an instance of the template, placed in world space; null for an empty key. The task is already complete.
    /// </summary>
    public async ValueTask<IPoolItem?> SpawnObject(
        string? assetKey, SceneObject? parent = null, Vector3 position = default, Quaternion? rotation = null, CancellationToken cancellation = default)
    {
        cancellation.ThrowIfCancellationRequested();
        if (string.IsNullOrEmpty(assetKey))
            return null;
        var item = GetItem(assetKey);
        var sceneObject = item.GetSceneObject();
        sceneObject.SetParent(parent, keepPose: false);
        sceneObject.Transform.Position = position;
        sceneObject.Transform.Rotation = rotation ?? Quaternion.Identity;
        // The last user may have changed the scale, and the return from a scaled parent always does.
        sceneObject.Transform.LocalScale = item.TemplateScale;
        item.PrepareSpawn();
        return item;
    }

    /// <inheritdoc cref="SpawnObject(string?, SceneObject?, Vector3, Quaternion?, CancellationToken)"/>
    public ValueTask<IPoolItem?> SpawnObject(
        AssetReferencePoolItem? assetReference, SceneObject? parent = null, Vector3 position = default, Quaternion? rotation = null, CancellationToken cancellation = default) =>
        SpawnObject(assetReference?.Key, parent, position, rotation, cancellation);

    /// <summary>
    /// Returns an instance to the pool. Ignores one that is already there, or that was destroyed with its scene.
    /// </summary>
    public void ReturnToPool(IPoolItem? item)
    {
        if (item == null || item.GetSceneObject().IsGone() || _root.IsGone())
            return;
        var sceneObject = item.GetSceneObject();
        var shelf = ShelfOf(item.PoolItemLocation);
        if (sceneObject.Parent == shelf.Holder)
            return;
        item.ReturnToPool();
        sceneObject.SetParent(shelf.Holder);
        shelf.Free.Push(item);
    }

    IPoolItem GetItem(string key)
    {
        if (_shelves.TryGetValue(key, out var shelf) && shelf.Free.TryPop(out var free))
            return free;
        var item = App.Current.Catalogue.Make<IPoolItem>(key, _invisibleRoot);
        var transform = item.GetSceneObject().Transform;
        transform.Position = DefaultPosition;
        item.PoolItemLocation = key;
        item.TemplateScale = transform.LocalScale;
        return item;
    }

    Shelf ShelfOf(string key)
    {
        if (!_shelves.TryGetValue(key, out var shelf))
            _shelves[key] = shelf = new(_root.Add(new SceneObject(Path.GetFileName(key))), []);
        return shelf;
    }

    /// <summary>The unused instances of a template, and their parent.</summary>
    sealed record Shelf(SceneObject Holder, Stack<IPoolItem> Free);
}
