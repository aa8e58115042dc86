using System.Text;

namespace Engine.Text;

/// <summary>Distinguishes the writing systems that are typeset differently.</summary>
static class Alphabets
{
    /// <summary>
    /// Whether the letter is Latin, with or without accents. Also true for digits and punctuation, which are in the same range.
    /// </summary>
    public static bool IsLatin(Rune letter) => letter.Value is < 0x0250 or >= 0x1E00 and < 0x1F00;

    /// <summary>Whether the letter belongs to a script that is written from right to left, such as Arabic.</summary>
    public static bool IsRightToLeft(Rune letter) => letter.Value is >= 0x0590 and < 0x0900 or >= 0xFB1D and < 0xFE00 or >= 0xFE70 and < 0xFEFF;

    /// <summary>Whether the letter is Chinese, Japanese or Korean.</summary>
    public static bool IsEastAsian(Rune letter) =>
        letter.Value is >= 0x1100 and < 0x1200 or >= 0x2E80 and < 0xA000 or >= 0xAC00 and < 0xD7B0 or >= 0xF900 and < 0xFB00 or >= 0xFF00 and < 0xFFF0;
}
