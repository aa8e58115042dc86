namespace Look;

/// <summary>Lengths that many screens share, in canvas units.</summary>
public static class Measures
{
    /// <summary>The distance between the sides of a screen's column and its content.</summary>
    public static readonly float Margin = DesignToken.At("canvas.margin");

    /// <summary>The length over which a list fades out towards an edge beyond which it can be scrolled.</summary>
    public const float SoftEdge = 120;
}
