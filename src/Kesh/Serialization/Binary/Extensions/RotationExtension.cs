using Engine;
using Serialization.Binary.DataComponents;

namespace Serialization.Binary.Extensions;

/// <summary>Stores the rotations of the objects in world space.</summary>
public sealed class RotationExtension(SharedSerializeData sharedData) : SparseExtension<RotationData>(sharedData)
{
    const float Noticeable = 0.1f;

    /// <summary>
    /// Whether the object needs no record. An upright object with a rotated parent needs one, as it would otherwise rotate with
    /// its parent.
    /// </summary>
    private protected override bool IsUsual(Transform transform) =>
        IsUpright(transform) && (transform == SharedData.Root || IsUpright(transform.Parent!));

    private protected override RotationData Read(Transform transform) => new(transform.Rotation);
    private protected override void Apply(RotationData data, Transform transform) => transform.Rotation = data.Rotation;
    private protected override void Save(RotationData data, BinaryWriter writer) => data.SaveData(writer);
    private protected override RotationData Load(BinaryReader reader) => new(reader);

    static bool IsUpright(Transform transform) => transform.Euler.LengthSquared() <= Noticeable;
}
