using Engine;
using Serialization.Binary.DataComponents;

namespace Serialization.Binary.Extensions;

/// <summary>Stores the rotations of the objects in world space.</summary>
public sealed class RotationExtension(SharedSerializeData sharedData) : SparseExtension<RotationData>(sharedData)
{
    /// <summary>The sum of the squared angles up to which an object counts as unrotated, in square degrees.</summary>
    const float MaxUnrotated = 0.1f;

    /// <summary>
    /// Whether the object needs no record. An unrotated object with a rotated parent needs one, as it would otherwise rotate with
    /// its parent.
    /// </summary>
    private protected override bool IsDefault(Transform transform) =>
        IsUnrotated(transform) && (transform == SharedData.Root || IsUnrotated(transform.Parent!));

    private protected override RotationData Read(Transform transform) => new(transform.Rotation);
    private protected override void Apply(RotationData data, Transform transform) => transform.Rotation = data.Rotation;
    private protected override void Save(RotationData data, BinaryWriter writer) => data.SaveData(writer);
    private protected override RotationData Load(BinaryReader reader) => new(reader);

    static bool IsUnrotated(Transform transform) => transform.Euler.LengthSquared() <= MaxUnrotated;
}
