using SkiaSharp;

namespace Driver;

/// <summary>A sheet of pictures of different shapes, scaled to the same height and arranged in rows.</summary>
public sealed class PictureRows : IDisposable
{
    const int Height = 540, Gap = 16;

    readonly List<List<SKBitmap>> _rows = [];

    public void BeginRow() => _rows.Add([]);

    public void Add(SKBitmap picture) =>
        _rows[^1].Add(picture.Resize(new SKSizeI(picture.Width * Height / picture.Height, Height), new SKSamplingOptions(SKCubicResampler.Mitchell)));

    /// <summary>Saves the sheet as out/name.png.</summary>
    public void Save(string name)
    {
        using var sheet = new SKBitmap(Gap + _rows.Max(row => row.Sum(picture => picture.Width + Gap)), Gap + _rows.Count * (Height + Gap));
        using var canvas = new SKCanvas(sheet);
        canvas.Clear(SKColors.Black);
        for (var row = 0; row < _rows.Count; row++)
        {
            var x = Gap;
            foreach (var picture in _rows[row])
            {
                canvas.DrawBitmap(picture, x, Gap + row * (Height + Gap), SKSamplingOptions.Default);
                x += picture.Width + Gap;
            }
        }
        sheet.Save(name);
    }

    public void Dispose() => _rows.ForEach(static row => row.ForEach(static picture => picture.Dispose()));
}
