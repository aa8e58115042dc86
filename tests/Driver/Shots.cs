using SkiaSharp;

namespace Driver;

/// <summary>What tests do with pictures.</summary>
public static class Shots
{
    /// <summary>Saving a picture would else take longer than drawing it.</summary>
    static readonly SKPngEncoderOptions Quick = new(SKPngEncoderFilterFlags.Sub, 1);

    /// <summary>The colour of a pixel. Skia would read on beside the picture, in whatever lies there, and sometimes die of it.</summary>
    public static SKColor At(this SKBitmap picture, int x, int y)
    {
        picture.MustHold(SKRectI.Create(x, y, 1, 1));
        return picture.GetPixel(x, y);
    }

    /// <summary>The smallest rectangle around all that differs from the ground, which is the colour of the upper left pixel.</summary>
    public static SKRectI Ink(this SKBitmap picture) => picture.Ink(picture.Info.Rect);

    /// <summary>The same within a part of the picture.</summary>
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

    /// <summary>Keeps the picture for people to look at: out/name.png at the top of the project.</summary>
    public static void Save(this SKBitmap picture, string name)
    {
        var path = PathTo($"{name}.png");
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        // Another process may save the same one.
        var written = $"{path}.{Environment.ProcessId}";
        using (var file = File.Create(written))
        using (var pixels = picture.PeekPixels())
            pixels.Encode(file, Quick);
        File.Move(written, path, overwrite: true);
    }

    /// <summary>Takes away what earlier runs left in a folder of pictures.</summary>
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
