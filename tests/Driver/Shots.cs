using SkiaSharp;

namespace Driver;

/// <summary>Helpers for pictures in tests.</summary>
public static class Shots
{
    /// <summary>Light compression, as saving would otherwise take longer than drawing.</summary>
    static readonly SKPngEncoderOptions Quick = new(SKPngEncoderFilterFlags.Sub, zLibLevel: 1);

    /// <summary>
    /// Returns the colour of a pixel. Throws for points outside of the picture, where Skia itself would read invalid memory.
    /// </summary>
    public static SKColor At(this SKBitmap picture, int x, int y)
    {
        picture.MustHold(SKRectI.Create(x, y, 1, 1));
        return picture.GetPixel(x, y);
    }

    /// <summary>
    /// Returns the bounds of all pixels that differ from the background, which is the colour of the upper left pixel.
    /// </summary>
    public static SKRectI Ink(this SKBitmap picture) => picture.Ink(picture.Info.Rect);

    /// <summary>Returns the bounds of all pixels in this part of the picture that differ from its upper left pixel.</summary>
    public static SKRectI Ink(this SKBitmap picture, SKRectI part)
    {
        picture.MustHold(part);
        var ground = picture.GetPixel(part.Left, part.Top);
        var (left, top, right, bottom) = (part.Right, part.Bottom, part.Left, part.Top);
        for (var y = part.Top; y < part.Bottom; y++)
            for (var x = part.Left; x < part.Right; x++)
                if (picture.GetPixel(x, y) != ground)
                    (left, top, right, bottom) = (Math.Min(left, x), Math.Min(top, y), Math.Max(right, x + 1), Math.Max(bottom, y + 1));
        return right > left ? new(left, top, right, bottom) : SKRectI.Empty;
    }

    /// <summary>Saves the picture as out/name.png in the project's folder, for people to look at.</summary>
    public static void Save(this SKBitmap picture, string name)
    {
        var path = PathTo($"{name}.png");
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        // Written under another name first, as several processes can save the same picture.
        var written = $"{path}.{Environment.ProcessId}";
        using (var file = File.Create(written))
        using (var pixels = picture.PeekPixels())
            pixels.Encode(file, Quick);
        File.Move(written, path, overwrite: true);
    }

    /// <summary>Deletes a folder of pictures from earlier runs.</summary>
    public static void Clear(string folder)
    {
        if (Directory.Exists(PathTo(folder)))
            Directory.Delete(PathTo(folder), recursive: true);
    }

    static void MustHold(this SKBitmap picture, SKRectI part)
    {
        if (!picture.Info.Rect.Contains(part))
            throw new ArgumentOutOfRangeException(nameof(part), part, $"It lies beside the picture of {picture.Width} x {picture.Height}");
    }

    static string PathTo(string name)
    {
        var top = new DirectoryInfo(AppContext.BaseDirectory);
        while (!File.Exists(Path.Combine(top.FullName, "Fletch.slnx")))
            top = top.Parent ?? throw new DirectoryNotFoundException("The tests don't run within the project");
        return Path.Combine(top.FullName, "out", name);
    }
}
