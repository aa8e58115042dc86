using System.Numerics;
using Engine;
using Quillon.Vexilar.VexilarArrowUtilities;
using SkiaSharp;

namespace Quillon.Vexilar;

/// <summary>A straight stretch of an arrow's body. One instance is reused for all stretches of an arrow.</summary>
public sealed class BodyRendererInputData
{
    public Vector3 startPosition { get; set; }
    public Vector3 endPosition { get; set; }

    /// <summary>The rotation of the previous stretch.</summary>
    public Quaternion lastRotation { get; set; } = Quaternion.Identity;

    public Quaternion rotation { get; set; } = Quaternion.Identity;

    /// <summary>The rotation of the next stretch.</summary>
    public Quaternion nextRotation { get; set; } = Quaternion.Identity;

    /// <summary>Reserved: renderers get the length of the stretch as an argument.</summary>
    public float chunkLength { get; set; }

    /// <summary>The texture coordinate along the path at the start of this stretch.</summary>
    public float traveledPath { get; set; }

    /// <summary>The length in which the shapes of a body must fit, and from which the distance between its rings is calculated.</summary>
    public float bodyLength { get; set; }

    /// <summary>Whether this is the body's last stretch.</summary>
    public bool lastRender { get; set; }
}

/// <summary>
/// Draws the body of an arrow, or a piece of it. The arrow first calls <see cref="InitializeOutline"/> for a piece, and then
/// passes its stretches one by one.
/// </summary>
public abstract class BodyRenderer : Component
{
    /// <summary>Begins a piece of the body.</summary>
    /// <param name="bodyDisplacement">The offset of the piece's pattern along the body.</param>
    /// <param name="colorDisplacement">The offset of the piece's colours along the body.</param>
    /// <param name="bodyLength">The length of the piece.</param>
    public abstract void InitializeOutline(List<ArrowRenderer> arrowRenderers, float bodyDisplacement, float colorDisplacement, float bodyLength);

    public abstract void GenerateBody(List<ArrowRenderer> arrowRenderers, BodyRendererInputData bodyChunkData, float generateLength);

    /// <summary>Draws the face that closes the body between two pieces.</summary>
    /// <param name="front">True at the end of this piece, false at its start.</param>
    public abstract void GenerateBodyBreak(List<ArrowRenderer> arrowRenderers, BodyRendererInputData bodyChunkData, bool front);

    /// <summary>Closes the body's start, or connects it to the tail. Returns whether the tail has to draw its own closing face.</summary>
    public abstract bool GenerateTailConnection(List<ArrowRenderer> arrowRenderers, BodyRendererInputData bodyChunkData, ArrowTip? arrowTip);

    /// <summary>Closes the body's end, or connects it to the head. Returns whether the head has to draw its own closing face.</summary>
    public abstract bool GenerateHeadConnection(List<ArrowRenderer> arrowRenderers, BodyRendererInputData bodyChunkData, ArrowTip? arrowTip);

    /// <summary>The body's rotation about the path at the last drawn place, in degrees.</summary>
    public abstract float GetCurrentRoll();

    public abstract SKColor GetCurrentColor();

    /// <summary>The highest index of the arrow's meshes that the body uses.</summary>
    public abstract int MaxMeshIndex();

    /// <summary>
    /// Replaces the colours by those of a gradient: one entry for each part between two of its keys. A gradient with a key in the
    /// middle gives two entries, each with half of the body. Call it after changing the gradient of a body.
    /// </summary>
    public static void SetColorsToGradient(List<PathColor> colors, Gradient colorsGradient)
    {
        var keys = colorsGradient.Colors.Select(static key => key.Time).Concat(colorsGradient.Alphas.Select(static key => key.Time));
        colors.Clear();
        var (start, startColor) = (0f, colorsGradient.Evaluate(0));
        foreach (var end in keys.Where(static time => time is not (0 or 1)).Order())
        {
            // Two keys at the same time make a sharp border, so the colours are taken just before and just after them.
            colors.Add(new() { percentage = end - start, startColor = startColor, endColor = colorsGradient.Evaluate(end - Utilities.errorRate) });
            (start, startColor) = (end, colorsGradient.Evaluate(end + Utilities.errorRate));
        }
        var rest = 1 - start;
        // Rounded, several parts could be shorter than the body, which would then end with the first colour again.
        if (colors.Count > 0)
            rest += Utilities.errorRate;
        colors.Add(new() { percentage = rest, startColor = startColor, endColor = colorsGradient.Evaluate(1) });
    }
}
