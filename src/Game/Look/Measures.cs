namespace Look;

/// <summary>Lengths that many screens share, in canvas units.</summary>
public static class Measures
{
    /// <summary>From the sides of a screen's column to its content.</summary>
    public static readonly float Margin = DesignToken.At("canvas.margin");

    /// <summary>Over this length a list fades at an edge behind which there is more of it.</summary>
    public const float SoftEdge = 120;
}
