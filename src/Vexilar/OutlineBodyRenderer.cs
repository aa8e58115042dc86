using System.Numerics;
using Engine;
using Quillon.Vexilar.VexilarArrowUtilities;

namespace Quillon.Vexilar;

/// <summary>
/// Where the colours of an <see cref="OutlineBodyRenderer"/> come from: two ways along the body, or everywhere those of its
/// outline.
/// </summary>
public enum OutlineBodyRendererColorMode { ColorAlongBody, ColorAlongBodyGradient, OutlineColor, ColorPerEdge, ColorPerPoint }

/// <summary>Draws a body by leading an outline along the path, whole or in dashes.</summary>
public sealed partial class OutlineBodyRenderer : BodyRenderer
{
    /// <summary>Taken when neither dashes nor gaps have a length.</summary>
    const float DefaultGap = 0.1f;

    public Outline outline { get; set; } = new();
    public OutlineBodyRendererColorMode colorMode { get; set; } = OutlineBodyRendererColorMode.OutlineColor;

    /// <summary>From the tail to the head, for the two modes that colour along the body. They repeat.</summary>
    public List<PathColor> colors { get; set; } = [new()];

    /// <summary>What <see cref="BodyRenderer.SetColorsToGradient"/> makes the colours from.</summary>
    public Gradient colorsGradient { get; set; } = Gradient.Of(Color.White, Color.White);

    public Vector2 size { get; set; } = Vector2.One;

    /// <summary>Turns the outline about the path, in degrees.</summary>
    public float roll { get; set; }

    /// <summary>The width, the height and the roll along the body.</summary>
    public Curve[] curveFunction { get; set; } = [Curve.Line(0, 0.1f, 1, 0.1f), Curve.Line(0, 0.1f, 1, 0.1f), Curve.Line(0, 0.1f, 1, 0.1f)];

    /// <summary>Which of them count.</summary>
    public CurveFunctionMode[] curveModes { get; set; } = new CurveFunctionMode[3];

    /// <summary>How many rings a piece gets at least where something changes along it.</summary>
    public int lod { get; set => field = Math.Max(value, 1); } = 1;

    /// <summary>Light passes evenly over bends.</summary>
    public bool smoothPath { get; set; }

    /// <summary>Keeps the body as wide as it is where it bends sharply.</summary>
    public bool scaleCorners { get; set; }

    public bool dashed { get; set; }

    public float emptyLength
    {
        get;
        set
        {
            field = MathF.Max(value, 0);
            KeepPattern();
        }
    } = DefaultGap;

    public float dashLength
    {
        get;
        set
        {
            field = MathF.Max(value, 0);
            KeepPattern();
        }
    } = 1;

    /// <summary>Close the way to a tip that is wider than the body.</summary>
    public List<BodyTipMeshItem> tailMeshConnector { get; set; } = [];

    public List<BodyTipMeshItem> headMeshConnector { get; set; } = [];

    public override int MaxMeshIndex() =>
        Math.Max(outline.MaxMeshIndex(), Math.Max(tailMeshConnector.MaxMeshIndex(), headMeshConnector.MaxMeshIndex()));

    void KeepPattern()
    {
        if (emptyLength + dashLength < Utilities.errorRate)
            emptyLength = DefaultGap;
    }
}
