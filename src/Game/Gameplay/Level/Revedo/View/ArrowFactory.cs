using DataStorage;
using Engine;
using Gameplay.Configs;
using Kesh.Services;
using Services;

namespace Gameplay.Level.Revedo.View;

/// <summary>The parts of an arrow that is drawn as a chain of sprites.</summary>
public enum ArrowPartType { Head, Tail, Corner, Body }

/// <summary>Takes arrow views and their parts from the pool, and returns them to it.</summary>
public static class ArrowFactory
{
    public static VisualItemConfig GetVisualItemConfig() => Data.Configs.Visual;

    /// <summary>Takes a view of the configured type from the pool; returns null if there is no such type.</summary>
    public static async ValueTask<IArrowView?> CreateArrowView(SceneObject container)
    {
        var visuals = GetVisualItemConfig().ArrowVisualData;
        var template = Data.Configs.Start.ArrowViewType switch
        {
            ArrowViewType.Sprite => visuals.SpriteArrowView,
            ArrowViewType.LineRenderer => visuals.LineRendererArrowView,
            _ => null,
        };
        var item = await ServiceLocator.Pool.SpawnObject(template, container);
        return item?.GetSceneObject().Get<IArrowView>();
    }

    /// <summary>Returns the view to the pool. A view that didn't come from there stays as it is.</summary>
    public static void RemoveArrow(SceneObject arrowObject) => ServiceLocator.Pool.ReturnToPool(arrowObject.Get<IPoolItem>());

    public static async ValueTask<SceneObject?> GetArrowPartByType(ArrowPartType partType, SceneObject container)
    {
        var visuals = GetVisualItemConfig().ArrowVisualData;
        var template = partType switch
        {
            ArrowPartType.Head => visuals.HeadArrowView,
            ArrowPartType.Tail => visuals.TailArrowView,
            ArrowPartType.Corner => visuals.CornerArrowView,
            ArrowPartType.Body => visuals.BodyArrowView,
            _ => null,
        };
        var item = await ServiceLocator.Pool.SpawnObject(template, container);
        return item?.GetSceneObject();
    }

    public static void RemoveArrowPart(SceneObject part) => ServiceLocator.Pool.ReturnToPool(part.Get<IPoolItem>());
}
