using System.Numerics;
using Engine;
using Quillon.Vexilar.VexilarArrowUtilities;
using SkiaSharp;

namespace Quillon.Vexilar;

/// <summary>A straight stretch of an arrow's body. The arrow has one of them and changes it from stretch to stretch.</summary>
public sealed class BodyRendererInputData
{
    public Vector3 startPosition { get; set; }
    public Vector3 endPosition { get; set; }

    /// <summary>Before the stretch, along it, and after it.</summary>
    public Quaternion lastRotation { get; set; } = Quaternion.Identity;

    public Quaternion rotation { get; set; } = Quaternion.Identity;
    public Quaternion nextRotation { get; set; } = Quaternion.Identity;
    public float chunkLength { get; set; }

    /// <summary>The way from the arrow's start to the stretch.</summary>
    public float traveledPath { get; set; }

    /// <summary>Of the piece that is being drawn.</summary>
    public float bodyLength { get; set; }

    /// <summary>The body ends with it.</summary>
    public bool lastRender { get; set; }
}

/// <summary>
/// Draws what lies between the tips of an arrow, or a piece of it. The arrow leads it along: first the start of a piece, then
/// stretch by stretch to its end.
/// </summary>
public abstract class BodyRenderer : Component
{
    /// <summary>Begins a piece.</summary>
    /// <param name="bodyDisplacement">How far its pattern is pushed.</param>
    /// <param name="bodyLength">How long the piece is.</param>
    public abstract void InitializeOutline(List<ArrowRenderer> arrowRenderers, float bodyDisplacement, float colorDisplacement, float bodyLength);

    public abstract void GenerateBody(List<ArrowRenderer> arrowRenderers, BodyRendererInputData bodyChunkData, float generateLength);

    /// <summary>Closes the body where another piece follows, or where this one follows another.</summary>
    /// <param name="front">It ends here.</param>
    public abstract void GenerateBodyBreak(List<ArrowRenderer> arrowRenderers, BodyRendererInputData bodyChunkData, bool front);

    /// <summary>Closes the body's start, or joins it to the tip. Tells whether the tip has to close itself.</summary>
    public abstract bool GenerateTailConnection(List<ArrowRenderer> arrowRenderers, BodyRendererInputData bodyChunkData, ArrowTip? arrowTip);

    /// <summary>The same at the body's end.</summary>
    public abstract bool GenerateHeadConnection(List<ArrowRenderer> arrowRenderers, BodyRendererInputData bodyChunkData, ArrowTip? arrowTip);

    /// <summary>How far the body is turned about its way where drawing has come to, in degrees.</summary>
    public abstract float GetCurrentRoll();

    public abstract SKColor GetCurrentColor();

    /// <summary>The highest of the arrow's meshes that it adds to.</summary>
    public abstract int MaxMeshIndex();

    /// <summary>Replaces the colours by those of a gradient, one for each stretch between two of its keys.</summary>
    public static void SetColorsToGradient(List<PathColor> colors, Gradient colorsGradient)
    {
        colors.Clear();
        colors.Add(new() { startColor = colorsGradient.Evaluate(0), endColor = colorsGradient.Evaluate(1) });
        float[] times = [.. colorsGradient.Colors.Select(static key => key.Time), .. colorsGradient.Alphas.Select(static key => key.Time)];
        Array.Sort(times);
        for (var i = 0; i < times.Length; i++)
        {
            if (times[i] is 0 or 1)
                continue;
            colors[^1].percentage = times[i] - (i == 0 ? 0 : times[i - 1]);
            colors[^1].endColor = colorsGradient.Evaluate(times[i] - Utilities.errorRate);
            colors.Add(new()
            {
                percentage = 1 - times[i] + Utilities.errorRate,
                startColor = colorsGradient.Evaluate(times[i] + Utilities.errorRate),
                endColor = colorsGradient.Evaluate(1),
            });
        }
    }
}
