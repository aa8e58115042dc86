namespace Quillon.Vexilar;

/// <summary>Whether a piece has a length of its own, a share of the body, or what the others leave.</summary>
public enum LengthMode { Fixed, Percentage, Fill }

/// <summary>A piece of an arrow's body; the pieces repeat.</summary>
public sealed class MultiBodyItem
{
    /// <summary>Without one, the piece is a gap.</summary>
    public BodyRenderer? bodyRenderer { get; set; }

    public LengthMode lengthMode { get; set; } = LengthMode.Fill;

    /// <summary>In units of the path. The arrow sets it, unless it is fixed.</summary>
    public float length { get; set; }

    /// <summary>Of the body's length.</summary>
    public float percentage { get; set; } = 1;

    /// <summary>How far the renderer's pattern is pushed.</summary>
    public float displacement { get; set; }

    public float colorDisplacement { get; set; }
}
