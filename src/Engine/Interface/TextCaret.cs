using System.Numerics;
using Engine.Text;
using SkiaSharp;

namespace Engine.Interface;

/// <summary>Draws the caret or the selection in a label that is being edited.</summary>
sealed class TextCaret(Label label, EditedLine line) : Graphic
{
    const float Width = 4;
    const float SelectionAlpha = 0.3f;
    const string Mark = ".";

    static readonly SKPaint Paint = new() { IsAntialias = true };

    protected internal override bool IsOneShape => true;

    /// <summary>Returns the caret position that is nearest to a point of the window.</summary>
    public int FindPlace(Vector2 windowPoint)
    {
        var x = Rect.FromWindow(windowPoint).X - Rect.Rect.Left;
        var place = 0;
        while (true)
        {
            var next = line.LetterAfter(place);
            if (next == place || x < (DistanceTo(place) + DistanceTo(next)) / 2)
                return place;
            place = next;
        }
    }

    protected internal override void Draw(SKCanvas canvas, SKSize size)
    {
        var (from, to) = (DistanceTo(line.SelectionStart), DistanceTo(line.SelectionEnd));
        var height = label.Style.Size;
        Paint.Color = line.HasSelection ? label.Color.Faded(SelectionAlpha) : label.Color;
        canvas.DrawRect(from - Width / 2, (size.Height - height) / 2, to - from + Width, height, Paint);
    }

    /// <summary>Returns the distance of a caret position from the label's left edge, in canvas units.</summary>
    float DistanceTo(int place)
    {
        var size = Rect.Size;
        // The label shrinks a text that is too wide for it.
        var shownWidth = label.LayoutIn(new(size.X, size.Y)).Width;
        var fullWidth = WidthOf(line.Text);
        var scale = fullWidth > 0 ? shownWidth / fullWidth : 1;
        // Trailing spaces have no width, so the text is measured with a character behind them.
        var before = WidthOf(line.Text[..place] + Mark) - WidthOf(Mark);
        return (size.X - shownWidth) * label.Align.Shares().X + before * scale;
    }

    float WidthOf(string text) => TextLayout.Of(text, label.Style).Width;
}
