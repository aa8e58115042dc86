namespace Quillon.Vexilar;

/// <summary>How the length of a piece is given: in units, as a share of the body, or as what the other pieces leave.</summary>
public enum LengthMode { Fixed, Percentage, Fill }

/// <summary>A piece of an arrow's body. The pieces repeat along the body.</summary>
public sealed class MultiBodyItem
{
    /// <summary>The renderer of the piece; null for a gap.</summary>
    public BodyRenderer? bodyRenderer { get; set; }

    public LengthMode lengthMode { get; set; } = LengthMode.Fill;

    /// <summary>The length in units. The arrow computes it unless the mode is <see cref="LengthMode.Fixed"/>.</summary>
    public float length { get; set; }

    /// <summary>The length as a share of the body's length.</summary>
    public float percentage { get; set; } = 1;

    /// <summary>The offset of the renderer's pattern along the body.</summary>
    public float displacement { get; set; }

    public float colorDisplacement { get; set; }
}
