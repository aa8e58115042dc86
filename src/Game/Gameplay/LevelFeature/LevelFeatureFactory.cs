using System.Numerics;
using DataStorage;
using Engine;
using Gameplay.Configs;
using Gameplay.Monobehaviors;
using Kesh.Services;
using Services;

namespace Gameplay.LevelFeature;

/// <summary>Takes the views of features out of the pool and gives them back.</summary>
public static class LevelFeatureFactory
{
    public static VisualItemConfig GetVisualItemConfig() => Data.Configs.Visual;

    /// <exception cref="InvalidOperationException">Nobody has drawn this kind of feature.</exception>
    public static async ValueTask<ILevelFeatureView> CreateLevelFeatureView(LevelFeatureModel model, SceneObject container, CancellationToken cancellationToken = default)
    {
        var visual = GetVisualItemConfig().GetLevelFeatureVisualData(model.Type) ?? throw new InvalidOperationException($"Features of type {model.Type} have no looks");
        var item = await ServiceLocator.Pool.SpawnObject(visual.FeatureView, container, cancellation: cancellationToken);
        var view = item!.GetSceneObject().Get<ILevelFeatureView>()!;
        view.SceneObject.AttachCoordVisualization(model.Position);
        (view as ILevelFeatureViewConstructor)?.SetModel(model);
        return view;
    }

    /// <summary>What doesn't come from a pool stays where it is.</summary>
    public static void RemoveLevelFeature(SceneObject featureObject) => ServiceLocator.Pool.ReturnToPool(featureObject.Get<IPoolItem>());

    /// <summary>Shows one of the effects of a kind of feature; it goes back to the pool by itself.</summary>
    public static async Task<SceneObject?> PlayFx(
        LevelFeatureType type, Func<LevelFeatureVisualData.FeatureVisualData, AssetReferencePoolItem> choose, Vector3 position, Quaternion? rotation = null)
    {
        if (GetVisualItemConfig().GetLevelFeatureVisualData(type) is not { } visual)
        {
            Log.Error("Unable to find level feature visual");
            return null;
        }
        var item = await ServiceLocator.Pool.SpawnObject(choose(visual), position: position, rotation: rotation);
        return item?.GetSceneObject();
    }
}
