namespace Engine.Text;

/// <summary>
/// The room that a text has, and what may be done to make it fit. A text too wide for it shrinks first, then it is broken
/// into lines, and at last it is cut off.
/// </summary>
public readonly record struct TextRoom(float Width, float Height)
{
    /// <summary>The share of a line that calculation may lack.</summary>
    const float Rounding = 0.01f;

    /// <summary>For a room without an end.</summary>
    const int Endless = 1000;

    /// <summary>How many lines there may be at most; 0 for as many as the height holds.</summary>
    public int Lines { get; init; }

    /// <summary>Whether the text is broken into lines before it shrinks, as a paragraph is.</summary>
    public bool Wraps { get; init; }

    public bool Shrinks { get; init; } = true;

    /// <summary>The first and the last line need their letters' height only. One line always has room.</summary>
    internal int MostLines(TextStyle style, float scale)
    {
        var fitting = 1 + MathF.Floor((Height / scale - style.Size) / style.LineHeight + Rounding);
        return (int)Math.Clamp(fitting, 1, Lines > 0 ? Lines : Endless);
    }
}
