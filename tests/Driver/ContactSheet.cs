using Engine;
using Engine.Text;
using SkiaSharp;

namespace Driver;

/// <summary>A sheet of small labelled pictures, for an overview of the game's parts.</summary>
public sealed class ContactSheet : IDisposable
{
    const int Columns = 8, PictureWidth = 216, PictureHeight = 384, Gap = 16, CaptionHeight = 40;
    const int CellWidth = PictureWidth + Gap, CellHeight = PictureHeight + CaptionHeight + Gap;

    static readonly TextStyle Caption = TextStyle.Default.Sized(20);

    readonly List<SKBitmap> _cells = [];

    /// <summary>
    /// Adds a picture with its name. The game of the picture must still be running, as the name is drawn in its font.
    /// </summary>
    public void Add(string name, SKBitmap picture)
    {
        var cell = new SKBitmap(PictureWidth, CaptionHeight + PictureHeight);
        using var canvas = new SKCanvas(cell);
        canvas.Clear(SKColors.Black);
        var room = new SKRect(0, 0, PictureWidth, CaptionHeight);
        TextLayout.Of(name, Caption, new(room.Width, room.Height)).Draw(canvas, room, Align.Centre, Color.White);
        using var small = picture.Resize(new SKSizeI(PictureWidth, PictureHeight), new SKSamplingOptions(SKCubicResampler.Mitchell));
        canvas.DrawBitmap(small, 0, CaptionHeight, SKSamplingOptions.Default);
        _cells.Add(cell);
    }

    /// <summary>Saves the sheet as out/name.png.</summary>
    public void Save(string name)
    {
        if (_cells.Count == 0)
            return;
        var rows = (_cells.Count + Columns - 1) / Columns;
        using var sheet = new SKBitmap(Gap + Math.Min(_cells.Count, Columns) * CellWidth, Gap + rows * CellHeight);
        using var canvas = new SKCanvas(sheet);
        canvas.Clear(SKColors.Black);
        for (var i = 0; i < _cells.Count; i++)
            canvas.DrawBitmap(_cells[i], Gap + i % Columns * CellWidth, Gap + i / Columns * CellHeight, SKSamplingOptions.Default);
        sheet.Save(name);
    }

    public void Dispose() => _cells.ForEach(static cell => cell.Dispose());
}
