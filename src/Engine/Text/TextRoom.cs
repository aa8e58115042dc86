namespace Engine.Text;

/// <summary>
/// The space available to a text, and how the text may be changed to fit. A text that is too wide is first scaled down, then
/// broken into lines, and finally cut off.
/// </summary>
public readonly record struct TextRoom(float Width, float Height)
{
    public const float DefaultMinScale = 0.75f;

    /// <summary>The tolerance for rounding errors, as a share of a line.</summary>
    const float Rounding = 0.01f;

    /// <summary>The maximum number of lines where the height is unlimited.</summary>
    const int Endless = 1000;

    /// <summary>The maximum number of lines; 0 for as many as fit the height.</summary>
    public int Lines { get; init; }

    /// <summary>Whether the text is broken into lines before it is scaled down, like a paragraph.</summary>
    public bool Wraps { get; init; }

    /// <summary>The smallest factor to which the text may be scaled down.</summary>
    public float MinScale { get; init; } = DefaultMinScale;

    /// <summary>
    /// Returns how many lines fit, at least one. The first and the last line need only the height of their letters.
    /// </summary>
    internal int MaxLines(TextStyle style, float scale)
    {
        var fitting = 1 + MathF.Floor((Height / scale - style.Size) / style.LineHeight + Rounding);
        return (int)Math.Clamp(fitting, 1, Lines > 0 ? Lines : Endless);
    }
}
