using Driver;
using Engine;
using Engine.Windowing;
using SkiaSharp;

namespace GameTests;

/// <summary>
/// Draws only the changed parts of the game, as the window does, and checks that the picture looks like one drawn as a whole.
/// </summary>
sealed class PartlyDrawnPicture : IDisposable
{
    /// <summary>
    /// The factor by which the pictures are reduced before the comparison, as antialiasing differs slightly where curves are cut.
    /// </summary>
    const int Reduction = 8;

    /// <summary>The largest difference of a colour channel that is accepted.</summary>
    const int MaxDifference = 12;

    const int FramesForEachComparison = 9;

    readonly BandPainter _painter = new();
    readonly SKBitmap _picture = new(new SKImageInfo(Display.Width, Display.Height, SKColorType.Bgra8888, SKAlphaType.Premul));

    /// <summary>The number of times that the whole picture was drawn.</summary>
    public int WholePictures { get; private set; }

    public void Run(GameDriver game, int frames)
    {
        for (var frame = 1; frame <= frames; frame++)
        {
            game.Step();
            if (Redrawing.IsDue)
                Draw(game.App, game.App.DirtyParts);
            if (frame % FramesForEachComparison == 0)
                Compare(game);
        }
    }

    public void Dispose()
    {
        _painter.Dispose();
        _picture.Dispose();
    }

    void Draw(App app, IReadOnlyList<SKRectI> parts)
    {
        WholePictures += parts.Contains(_picture.Info.Rect) ? 1 : 0;
        _painter.Draw(new(_picture.GetPixels(), _picture.RowBytes, _picture.Width, _picture.Height, _picture.ColorType), parts, canvas => app.Draw(canvas));
    }

    void Compare(GameDriver game)
    {
        using var whole = game.Shot();
        using var shown = Reduced(_picture);
        using var expected = Reduced(whole);
        var (i, worst) = shown.Bytes.Zip(expected.Bytes, static (a, b) => Math.Abs(a - b)).Index().MaxBy(static difference => difference.Item);
        if (worst <= MaxDifference)
            return;
        var pixel = i / expected.BytesPerPixel;
        _picture.Save("partly-drawn");
        whole.Save("partly-drawn-whole");
        Assert.Fail($"The pictures differ by {worst} around {pixel % expected.Width * Reduction}, {pixel / expected.Width * Reduction}");
    }

    static SKBitmap Reduced(SKBitmap picture) =>
        picture.Resize(new SKSizeI(picture.Width / Reduction, picture.Height / Reduction), new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Nearest));
}
