namespace Look;

/// <summary>A few words to the player over the board, in the colours of a <see cref="Bubble"/>. A picture may stand before them.</summary>
public sealed class Advice : Pill
{
    public const float Height = 112;

    public Advice() => Material = Surface.Inverted;

    protected override float RadiusAt(float height) => Bubble.Corner;
}
