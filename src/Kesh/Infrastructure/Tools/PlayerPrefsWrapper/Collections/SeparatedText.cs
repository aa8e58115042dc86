namespace Kesh.Infrastructure.Tools.PlayerPrefsWrapper.Collections;

/// <summary>
/// Checks the pieces of a text with separators. There is no escape character, so a piece that contains a separator is refused.
/// </summary>
static class SeparatedText
{
    public static string Checked(string piece, params ReadOnlySpan<string> separators)
    {
        foreach (var separator in separators)
            if (piece.Contains(separator, StringComparison.Ordinal))
                throw new ArgumentException($"\"{piece}\" can't be stored: it holds the separator \"{separator}\"", nameof(piece));
        return piece;
    }
}
