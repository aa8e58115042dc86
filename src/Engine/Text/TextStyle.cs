namespace Engine.Text;

public enum FontWeight { Medium = 500, SemiBold = 600, Bold = 700 }

/// <summary>How letters are set. Lengths are canvas units.</summary>
public sealed record TextStyle(float Size, float LineHeight, FontWeight Weight)
{
    public static readonly TextStyle Default = new(40, 50, FontWeight.SemiBold);

    /// <summary>What is added between two letters; it may be negative.</summary>
    public float Spacing { get; init; }

    /// <summary>Each digit stands in the middle of a cell of one width, so that a running number doesn't jitter.</summary>
    public bool RunningDigits { get; init; }

    /// <summary>Of the parts that have a colour of their own, if they are to be bolder than the rest.</summary>
    public FontWeight? ColoredWeight { get; init; }

    /// <summary>The same style in another size, with everything in proportion.</summary>
    public TextStyle Sized(float size) =>
        this with { Size = size, LineHeight = LineHeight * size / Size, Spacing = Spacing * size / Size };
}
