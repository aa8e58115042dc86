using System.Numerics;
using Engine;
using SkiaSharp;

namespace Quillon.Vexilar;

/// <summary>Draws the head or the tail of an arrow. A tail is drawn like a head that points backwards.</summary>
public abstract class ArrowTip : Component
{
    /// <summary>The tip's width, height and length along the path, in this order.</summary>
    public Vector3 size { get; set; } = Vector3.One;

    public virtual float GetLength() => size.Z;

    /// <summary>Whether the tip bends with the path.</summary>
    public virtual bool FollowsPath() => false;

    /// <summary>The highest index of the arrow's meshes that the tip uses.</summary>
    public abstract int MaxMeshIndex();

    /// <summary>The tip's colour if the arrow has no body.</summary>
    public abstract SKColor GetDefaultInputColor();

    /// <summary>Adds the tip to the arrow's meshes.</summary>
    /// <param name="renderBackFace">Whether the tip has to draw the face that closes it towards the body.</param>
    /// <param name="inputColor">The body's colour where it meets the tip.</param>
    /// <param name="inputRoll">The body's rotation about the path where it meets the tip, in degrees.</param>
    public abstract void GenerateTip(
        List<ArrowRenderer> arrowRenderers, BodyAndTipPathData tipData, bool tail, bool renderBackFace, SKColor inputColor, float inputRoll);

    /// <summary>The place where the tip meets the body, and the rotation from there towards the tip's end.</summary>
    protected static (Vector3 Position, Quaternion Rotation) GetBase(BodyAndTipPathData tipData, bool tail) =>
        tail ? (tipData.bodyStartPoint, Reversed(tipData.bodyStartRotation)) : (tipData.bodyEndPoint, tipData.bodyEndRotation);

    /// <summary>Turns a rotation backwards and keeps its up direction.</summary>
    protected static Quaternion Reversed(Quaternion rotation) =>
        Maths.LookRotation(Vector3.Transform(-Vector3.UnitZ, rotation), Vector3.Transform(Vector3.UnitY, rotation));

    protected static Quaternion Roll(float degrees) => Maths.FromEuler(new(0, 0, degrees));
}
