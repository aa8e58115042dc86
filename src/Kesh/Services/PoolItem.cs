using System.Numerics;
using Engine;
using Kesh.EngineExtensions;

namespace Kesh.Services;

/// <summary>An object that a pool provides and takes back.</summary>
public interface IPoolItem
{
    /// <summary>The key of the item's template, set by the pool.</summary>
    string PoolItemLocation { get; set; }

    /// <summary>The scale of the item's template, set by the pool, which restores it before each use.</summary>
    Vector3 TemplateScale { get; set; }

    SceneObject GetSceneObject();

    /// <summary>Called when the pool has placed the item for its next use.</summary>
    void PrepareSpawn();

    /// <summary>Called by the pool when the item returns. To return an item, call <see cref="Pool.ReturnToPool"/>.</summary>
    void ReturnToPool();
}

/// <summary>The component on the root of every template that a pool uses.</summary>
public abstract class PoolItemBase : Component, IPoolItem
{
    public string PoolItemLocation { get; set; } = "";
    public Vector3 TemplateScale { get; set; }

    public SceneObject GetSceneObject() => Object;

    public abstract void PrepareSpawn();
    public abstract void ReturnToPool();
}

public sealed record AssetReferencePoolItem(string Key) : AssetReferenceCustom<PoolItemBase>(Key);
