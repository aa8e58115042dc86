using System.Numerics;
using Engine;
using Engine.Interface;

namespace Kesh.EngineExtensions;

/// <summary>
/// A pose that can be applied again. It only suits objects without a parent, as the position is read in world space, but applied
/// in local space.
/// </summary>
/// <param name="Rotation">The local rotation, in degrees.</param>
public readonly record struct TransformData(Vector3 Position, Vector3 Rotation, Vector3 Scale)
{
    public static TransformData FromTransform(Transform transform) => new(transform.Position, transform.LocalEuler, transform.LocalScale);

    public void ApplyToTransform(Transform transform)
    {
        transform.LocalPosition = Position;
        transform.LocalEuler = Rotation;
        transform.LocalScale = Scale;
    }
}

/// <summary>The pose and the rectangle of an interface element.</summary>
/// <inheritdoc cref="TransformData"/>
public readonly record struct RectTransformData(
    Vector3 Position, Vector3 Rotation, Vector3 Scale,
    Vector2 SizeDelta, Vector2 AnchorMin, Vector2 AnchorMax, Vector2 AnchoredPosition, Vector2 Pivot)
{
    public RectTransformData(RectTransform rect) : this(
        rect.Position, rect.LocalEuler, rect.LocalScale,
        rect.SizeDelta, rect.AnchorMin, rect.AnchorMax, rect.AnchoredPosition, rect.Pivot)
    { }

    public void ApplyToTransform(RectTransform rect)
    {
        new TransformData(Position, Rotation, Scale).ApplyToTransform(rect);
        rect.SizeDelta = SizeDelta;
        rect.AnchorMin = AnchorMin;
        rect.AnchorMax = AnchorMax;
        rect.AnchoredPosition = AnchoredPosition;
        rect.Pivot = Pivot;
    }
}
