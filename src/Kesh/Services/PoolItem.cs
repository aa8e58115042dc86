using Engine;
using Kesh.EngineExtensions;

namespace Kesh.Services;

/// <summary>What a pool hands out and takes back.</summary>
public interface IPoolItem
{
    /// <summary>The key of the template that it was made from; the pool sets it.</summary>
    string PoolItemLocation { get; set; }

    SceneObject GetSceneObject();

    /// <summary>It has just been put where it is wanted.</summary>
    void PrepareSpawn();

    /// <summary>It goes to rest. This is the pool's call: to give an item back, hand it to <see cref="Pool.ReturnToPool"/>.</summary>
    void ReturnToPool();
}

/// <summary>Stands on the root of every template that a pool makes.</summary>
public abstract class PoolItemBase : Component, IPoolItem
{
    public string PoolItemLocation { get; set; } = "";

    public SceneObject GetSceneObject() => Object;

    public abstract void PrepareSpawn();
    public abstract void ReturnToPool();
}

public sealed record AssetReferencePoolItem(string Key) : AssetReferenceCustom<PoolItemBase>(Key);
