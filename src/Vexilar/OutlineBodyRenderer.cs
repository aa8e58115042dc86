using System.Numerics;
using Engine;
using Quillon.Vexilar.VexilarArrowUtilities;

namespace Quillon.Vexilar;

/// <summary>
/// The source of an <see cref="OutlineBodyRenderer"/>'s colours: a list or a gradient along the body, or the outline's own
/// colours.
/// </summary>
public enum OutlineBodyRendererColorMode { ColorAlongBody, ColorAlongBodyGradient, OutlineColor, ColorPerEdge, ColorPerPoint }

/// <summary>Draws a body by extruding an outline along the path, solid or dashed.</summary>
public sealed partial class OutlineBodyRenderer : BodyRenderer
{
    /// <summary>The length of gaps if neither dashes nor gaps have one.</summary>
    const float DefaultGap = 0.1f;

    public Outline outline { get; set; } = new();
    public OutlineBodyRendererColorMode colorMode { get; set; } = OutlineBodyRendererColorMode.OutlineColor;

    /// <summary>The repeating colours from tail to head, for the two modes that colour along the body.</summary>
    public List<PathColor> colors { get; set; } = [new()];

    /// <summary>A gradient along the body. It is drawn once <see cref="BodyRenderer.SetColorsToGradient"/> has converted it to <see cref="colors"/>.</summary>
    public Gradient colorsGradient { get; set; } = Gradient.Of(Color.White, Color.White);

    public Vector2 size { get; set; } = Vector2.One;

    /// <summary>The outline's rotation about the path, in degrees.</summary>
    public float roll { get; set; }

    /// <summary>The curves of width, height and roll along the body.</summary>
    public Curve[] curveFunction { get; set; } = [Curve.Line(0, 0.1f, 1, 0.1f), Curve.Line(0, 0.1f, 1, 0.1f), Curve.Line(0, 0.1f, 1, 0.1f)];

    /// <summary>How each of the three curves in <see cref="curveFunction"/> is used.</summary>
    public CurveFunctionMode[] curveModes { get; set; } = new CurveFunctionMode[3];

    /// <summary>The minimum number of rings for a piece whose size or roll changes.</summary>
    public int lod { get; set => field = Math.Max(value, 1); } = 1;

    /// <summary>Whether normals are smoothed at the path's bends.</summary>
    public bool smoothPath { get; set; }

    /// <summary>Whether the body keeps its width at sharp bends.</summary>
    public bool scaleCorners { get; set; }

    public bool dashed { get; set; }

    public float emptyLength
    {
        get;
        set
        {
            field = MathF.Max(value, 0);
            EnsurePatternLength();
        }
    } = DefaultGap;

    public float dashLength
    {
        get;
        set
        {
            field = MathF.Max(value, 0);
            EnsurePatternLength();
        }
    } = 1;

    /// <summary>The faces between the body and a wider tail.</summary>
    public List<BodyTipMeshItem> tailMeshConnector { get; set; } = [];

    public List<BodyTipMeshItem> headMeshConnector { get; set; } = [];

    public override int MaxMeshIndex() =>
        Math.Max(outline.MaxMeshIndex(), Math.Max(tailMeshConnector.MaxMeshIndex(), headMeshConnector.MaxMeshIndex()));

    /// <summary>Lengthens the gaps if the pattern has no length: drawing it would never end.</summary>
    void EnsurePatternLength()
    {
        if (emptyLength + dashLength < Utilities.errorRate)
            emptyLength = DefaultGap;
    }
}
