using Engine;
using Serialization.Binary.DataComponents;

namespace Infrastructure.LevelStorage.Extensions;

/// <summary>Whether an object is active, with its position, rotation and scale, in the binary format.</summary>
public readonly record struct TransformData(bool IsVisible, PositionData Position, RotationData Rotation, ScaleData Scale)
{
    public TransformData(Transform transform) : this(transform.Object.Active, new(transform.Position), new(transform.Rotation), new(transform.LocalScale)) { }

    public TransformData(BinaryReader reader) : this(reader.ReadBoolean(), new(reader), new(reader), new(reader)) { }

    public void SaveData(BinaryWriter writer)
    {
        writer.Write(IsVisible);
        Position.SaveData(writer);
        Rotation.SaveData(writer);
        Scale.SaveData(writer);
    }

    public void ApplyData(Transform transform)
    {
        transform.Object.Active = IsVisible;
        transform.Position = Position.Position;
        transform.Rotation = Rotation.Rotation;
        transform.LocalScale = Scale.Scale;
    }
}
