using Engine;
using Gameplay.Level.Revedo;
using Infrastructure.JsonLevel;

namespace Gameplay.LevelFeature;

/// <summary>A feature as it stands on the board. Disposing it gives it back to the pool.</summary>
public interface ILevelFeatureView : IDisposable
{
    event Action<ILevelFeatureView>? OnRelease;

    LevelFeatureModel Model { get; }
    SceneObject SceneObject { get; }
}

/// <summary>A view that is told what to show.</summary>
public interface ILevelFeatureViewConstructor
{
    void SetModel(LevelFeatureModel model);
}

/// <summary>A view that can write itself into a level.</summary>
public interface ILevelFeatureViewCollector : ILevelFeatureView
{
    /// <param name="index">The number of its cell.</param>
    LevelFeatureDto Collect(int index);
}

/// <summary>Shows that an arrow has hit something.</summary>
public interface IFeatureShakeAnimation
{
    /// <param name="direction">Where the arrow flew.</param>
    Task Play(Arrow.Direction direction);
}
