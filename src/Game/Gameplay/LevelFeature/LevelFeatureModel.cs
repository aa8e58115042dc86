using System.Numerics;
using Engine;

namespace Gameplay.LevelFeature;

/// <summary>A feature of the level: its type, its cell, and the data of its type.</summary>
public sealed class LevelFeatureModel(ILevelFeatureController controller, LevelFeatureType type, Cell position)
{
    public ILevelFeatureController Controller { get; } = controller;
    public LevelFeatureType Type { get; } = type;
    public Cell Position { get; } = position;

    /// <summary>
    /// The data that the feature was created with, such as the count of a block; null for a blade.
    /// <see cref="FeatureDataExtensions.ParseData{T}(LevelFeatureModel)"/> converts it to the data class of the feature's type.
    /// </summary>
    public object? Data { get; private set; }

    public void SetData(object? data) => Data = data;

    public Vector3 ToVector3() => new(Position.X, 0, Position.Y);
}
