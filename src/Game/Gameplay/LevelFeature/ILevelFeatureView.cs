using Engine;
using Gameplay.Level.Revedo;
using Infrastructure.JsonLevel;

namespace Gameplay.LevelFeature;

/// <summary>The view of a feature on the board. Disposing it returns it to the pool.</summary>
public interface ILevelFeatureView : IDisposable
{
    /// <summary>Raised before the view returns to the pool. The game itself doesn't use this.</summary>
    event Action<ILevelFeatureView>? OnRelease;

    LevelFeatureModel Model { get; }
    SceneObject SceneObject { get; }
}

/// <summary>A view that is given the model to show.</summary>
public interface ILevelFeatureViewConstructor
{
    void SetModel(LevelFeatureModel model);
}

/// <summary>A view that can convert its feature to the format of stored levels.</summary>
public interface ILevelFeatureViewCollector : ILevelFeatureView
{
    /// <param name="index">The index of the feature's cell.</param>
    LevelFeatureDto Collect(int index);
}

/// <summary>Shakes a feature that an arrow has hit.</summary>
public interface IFeatureShakeAnimation
{
    /// <param name="direction">The direction in which the arrow flew.</param>
    Task Play(Arrow.Direction direction);
}
