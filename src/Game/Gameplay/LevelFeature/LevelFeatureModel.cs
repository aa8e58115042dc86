using System.Numerics;
using Engine;

namespace Gameplay.LevelFeature;

/// <summary>A feature of the level: its kind, its cell, and whatever else its kind needs.</summary>
public sealed class LevelFeatureModel(ILevelFeatureController controller, LevelFeatureType type, Cell position)
{
    public ILevelFeatureController Controller { get; } = controller;
    public LevelFeatureType Type { get; } = type;
    public Cell Position { get; } = position;

    /// <summary>As the level has it, or a record of the kind's own.</summary>
    public object? Data { get; private set; }

    public void SetData(object? data) => Data = data;

    public Vector3 ToVector3() => new(Position.X, 0, Position.Y);
}
