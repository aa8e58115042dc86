namespace Look;

/// <summary>Lengths that many screens share, in canvas units.</summary>
public static class Measures
{
    /// <summary>From the sides of a screen's column to its content.</summary>
    public static readonly float Margin = DesignToken.At("canvas.margin");

    /// <summary>The length over which a list fades towards an edge, if there is more of it behind.</summary>
    public const float SoftEdge = 120;
}
