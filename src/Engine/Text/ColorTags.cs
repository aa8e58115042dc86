namespace Engine.Text;

/// <summary>A part of a text in one colour; null for the colour of the whole text.</summary>
readonly record struct ColoredPart(string Text, PartColor? Color);

/// <summary>The colour of a part of a text; a null value stands for the accent colour of the label.</summary>
readonly record struct PartColor(Color? Value);

/// <summary>
/// Parses the colour tags in a text: <c>three &lt;color=#FFC94A&gt;gold&lt;/color&gt; coins</c>. Tags can be nested.
/// <c>&lt;color&gt;</c> without a value stands for the accent colour of the label. Any other "&lt;" is plain text.
/// </summary>
static class ColorTags
{
    const string Opening = "<color=", Closing = "</color>", Accent = "<color>";

    public static List<ColoredPart> Split(string text)
    {
        var parts = new List<ColoredPart>();
        var colors = new Stack<PartColor>();
        var from = 0;
        for (var at = text.IndexOf('<'); at >= 0; at = text.IndexOf('<', at))
        {
            var length = ReadTag(text.AsSpan(at), out var color);
            if (length == 0)
            {
                at++;
                continue;
            }
            AddUpTo(at);
            if (color is { } opened)
                colors.Push(opened);
            else
                colors.TryPop(out _);
            from = at += length;
        }
        AddUpTo(text.Length);
        return parts;

        void AddUpTo(int end)
        {
            if (end > from)
                parts.Add(new(text[from..end], colors.TryPeek(out var color) ? color : null));
        }
    }

    /// <summary>
    /// Reads the tag at the start of the text and returns its length, or 0 if there is
    /// none. The colour is null for a closing tag.
    /// </summary>
    static int ReadTag(ReadOnlySpan<char> text, out PartColor? color)
    {
        color = null;
        if (text.StartsWith(Accent, StringComparison.OrdinalIgnoreCase))
        {
            color = new(null);
            return Accent.Length;
        }
        if (text.StartsWith(Closing, StringComparison.OrdinalIgnoreCase))
            return Closing.Length;
        var end = text.IndexOf('>');
        if (end < 0 || !text.StartsWith(Opening, StringComparison.OrdinalIgnoreCase)
            || !Color.TryParse(text[Opening.Length..end].ToString(), out var read))
            return 0;
        color = new(read);
        return end + 1;
    }
}
