using System.Numerics;
using Engine;
using Serialization.Binary.DataComponents;

namespace Serialization.Binary.Extensions;

/// <summary>Stores the scales of the objects relative to their parents.</summary>
public sealed class ScaleExtension(SharedSerializeData sharedData) : SparseExtension<ScaleData>(sharedData)
{
    private protected override bool IsDefault(Transform transform) => transform.LocalScale == Vector3.One;
    private protected override ScaleData Read(Transform transform) => new(transform.LocalScale);
    private protected override void Apply(ScaleData data, Transform transform) => transform.LocalScale = data.Scale;
    private protected override void Save(ScaleData data, BinaryWriter writer) => data.SaveData(writer);
    private protected override ScaleData Load(BinaryReader reader) => new(reader);
}
