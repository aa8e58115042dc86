namespace Engine.Text;

public enum FontWeight { Medium = 500, SemiBold = 600, Bold = 700 }

/// <summary>The size, weight and spacing of letters. Lengths are in canvas units.</summary>
public sealed record TextStyle(float Size, float LineHeight, FontWeight Weight)
{
    public static readonly TextStyle Default = new(40, 50, FontWeight.SemiBold);

    /// <summary>The extra space between two letters; it can be negative.</summary>
    public float Spacing { get; init; }

    /// <summary>Whether all digits take up the same width, so that a counting number doesn't jitter.</summary>
    public bool EqualWidthDigits { get; init; }

    /// <summary>The weight of coloured parts; null for the weight of the whole text.</summary>
    public FontWeight? ColoredWeight { get; init; }

    /// <summary>Returns the style in another size, with line height and spacing in proportion.</summary>
    public TextStyle Sized(float size) =>
        this with { Size = size, LineHeight = LineHeight * size / Size, Spacing = Spacing * size / Size };
}
