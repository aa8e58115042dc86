using SkiaSharp;

// Merges the overlapping outlines of each letter in the fonts of one folder, and writes the fonts to another. Otherwise, smooth
// edges would show a spot where outlines cross. The merged points are rounded to whole units, which can make outlines cross again.
// So this takes several rounds, and a few letters may keep outlines that touch.
const int Rounds = 4;

var (from, to) = (args[0], args[1]);
foreach (var path in Directory.EnumerateFiles(from, "*.ttf").Order())
{
    var original = File.ReadAllBytes(path);
    var font = original;
    for (var round = 0; round < Rounds; round++)
        font = new Outlines(font).Merge();
    File.WriteAllBytes(Path.Combine(to, Path.GetFileName(path)), font);
    Console.WriteLine($"{Path.GetFileName(path),-36}{font.Length / 1024,5} KB");
    foreach (var glyph in FindChanged(original, font))
        Console.WriteLine($"    look at glyph {glyph}: it isn't what it was");
}

// Finds the letters that look different afterwards, for example because they have lost a hole.
static IEnumerable<ushort> FindChanged(byte[] before, byte[] after)
{
    const int Size = 100, MaxPixels = 100;
    using var old = SKTypeface.FromStream(new MemoryStream(before));
    using var merged = SKTypeface.FromStream(new MemoryStream(after));
    for (ushort glyph = 0; glyph < old.GlyphCount; glyph++)
        if (Draw(old, glyph).Zip(Draw(merged, glyph)).Count(static pixels => pixels.First != pixels.Second) > MaxPixels)
            yield return glyph;

    static byte[] Draw(SKTypeface face, ushort glyph)
    {
        using var font = new SKFont(face, Size) { Hinting = SKFontHinting.None };
        using var path = font.GetGlyphPath(glyph) ?? new();
        using var picture = new SKBitmap(new SKImageInfo(2 * Size, 2 * Size, SKColorType.Alpha8));
        using var canvas = new SKCanvas(picture);
        canvas.Translate(Size / 2, 1.4f * Size);
        using var ink = new SKPaint();
        canvas.DrawPath(path, ink);
        return picture.Bytes;
    }
}
