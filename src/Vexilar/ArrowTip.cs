using System.Numerics;
using Engine;
using SkiaSharp;

namespace Quillon.Vexilar;

/// <summary>Draws an end of an arrow. The same kinds serve as tail and as head; a tail looks back.</summary>
public abstract class ArrowTip : Component
{
    /// <summary>Its width and height, and its length on the path.</summary>
    public Vector3 size { get; set; } = Vector3.One;

    public virtual float GetLength() => size.Z;

    /// <summary>It bends where the path does.</summary>
    public virtual bool FollowsPath() => false;

    /// <summary>The highest of the arrow's meshes that it adds to.</summary>
    public abstract int MaxMeshIndex();

    /// <summary>Its colour on an arrow that has no body.</summary>
    public abstract SKColor GetDefaultInputColor();

    /// <param name="renderBackFace">Nothing else closes it towards the body.</param>
    /// <param name="inputColor">The body's colour where it meets the tip.</param>
    /// <param name="inputRoll">How far the body is turned about its way there, in degrees.</param>
    public abstract void GenerateTip(
        List<ArrowRenderer> arrowRenderers, BodyAndTipPathData tipData, bool tail, bool renderBackFace, SKColor inputColor, float inputRoll);

    /// <summary>Where the tip meets the body, and the rotation from there to its end.</summary>
    protected static (Vector3 Position, Quaternion Rotation) GetBase(BodyAndTipPathData tipData, bool tail) =>
        tail ? (tipData.bodyStartPoint, Reversed(tipData.bodyStartRotation)) : (tipData.bodyEndPoint, tipData.bodyEndRotation);

    /// <summary>Looks back, with the same side up.</summary>
    protected static Quaternion Reversed(Quaternion rotation) =>
        Maths.LookRotation(Vector3.Transform(-Vector3.UnitZ, rotation), Vector3.Transform(Vector3.UnitY, rotation));

    protected static Quaternion Roll(float degrees) => Maths.FromEuler(new(0, 0, degrees));
}
