using System.Numerics;
using Engine;

namespace Gameplay.LevelFeature;

/// <summary>A feature of the level: its type, its cell, and the data of its type.</summary>
public sealed class LevelFeatureModel(ILevelFeatureController controller, LevelFeatureType type, Cell position)
{
    public ILevelFeatureController Controller { get; } = controller;
    public LevelFeatureType Type { get; } = type;
    public Cell Position { get; } = position;

    /// <summary>The data of the feature's type, either as read from the level or as the type's data class.</summary>
    public object? Data { get; private set; }

    public void SetData(object? data) => Data = data;

    public Vector3 ToVector3() => new(Position.X, 0, Position.Y);
}
