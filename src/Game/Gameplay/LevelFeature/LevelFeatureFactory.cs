using System.Numerics;
using DataStorage;
using Engine;
using Gameplay.Configs;
using Gameplay.Monobehaviors;
using Kesh.Services;
using Services;

namespace Gameplay.LevelFeature;

/// <summary>Takes the views of features from the pool, and returns them to it.</summary>
public static class LevelFeatureFactory
{
    public static VisualItemConfig GetVisualItemConfig() => Data.Configs.Visual;

    /// <exception cref="InvalidOperationException">The configuration has no view for this type.</exception>
    public static async ValueTask<ILevelFeatureView> CreateLevelFeatureView(LevelFeatureModel model, SceneObject container, CancellationToken cancellationToken = default)
    {
        var visual = GetVisualItemConfig().GetLevelFeatureVisualData(model.Type) ?? throw new InvalidOperationException($"Features of type {model.Type} have no looks");
        var item = await ServiceLocator.Pool.SpawnObject(visual.FeatureView, container, cancellation: cancellationToken);
        var view = item!.GetSceneObject().Get<ILevelFeatureView>()!;
        view.SceneObject.AttachCoordVisualization(model.Position);        // a hook for tools, empty in the game
        (view as ILevelFeatureViewConstructor)?.SetModel(model);
        return view;
    }

    /// <summary>Returns the view to the pool. A view that didn't come from there stays as it is.</summary>
    public static void RemoveLevelFeature(SceneObject featureObject) => ServiceLocator.Pool.ReturnToPool(featureObject.Get<IPoolItem>());

    /// <summary>Shows one of the effects of this type of feature, which goes back to the pool by itself.</summary>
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
