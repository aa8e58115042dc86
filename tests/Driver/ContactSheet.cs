using Engine;
using Engine.Text;
using SkiaSharp;

namespace Driver;

/// <summary>Small pictures side by side with their names, to see at a glance what the game is made of.</summary>
public sealed class ContactSheet : IDisposable
{
    const int Columns = 8, PictureWidth = 216, PictureHeight = 384, Gap = 16, CaptionHeight = 40;
    const int CellWidth = PictureWidth + Gap, CellHeight = PictureHeight + CaptionHeight + Gap;

    static readonly TextStyle Caption = TextStyle.Default.Sized(20);

    readonly List<(string Name, SKBitmap Picture)> _entries = [];

    public void Add(string name, SKBitmap picture) =>
        _entries.Add((name, picture.Resize(new SKSizeI(PictureWidth, PictureHeight), new SKSamplingOptions(SKCubicResampler.Mitchell))));

    /// <summary>All pictures in one: out/name.png.</summary>
    public void Save(string name)
    {
        if (_entries.Count == 0)
            return;
        var rows = (_entries.Count + Columns - 1) / Columns;
        using var sheet = new SKBitmap(Gap + Math.Min(_entries.Count, Columns) * CellWidth, Gap + rows * CellHeight);
        using var canvas = new SKCanvas(sheet);
        canvas.Clear(SKColors.Black);
        for (var i = 0; i < _entries.Count; i++)
        {
            var room = SKRect.Create(Gap + i % Columns * CellWidth, Gap + i / Columns * CellHeight, PictureWidth, CaptionHeight);
            TextLayout.Of(_entries[i].Name, Caption, new(room.Width, room.Height)).Draw(canvas, room, Align.Centre, Color.White);
            canvas.DrawBitmap(_entries[i].Picture, room.Left, room.Bottom, SKSamplingOptions.Default);
        }
        sheet.Save(name);
    }

    public void Dispose()
    {
        foreach (var (_, picture) in _entries)
            picture.Dispose();
    }
}
