using Engine;
using Engine.Interface;
using Engine.Text;
using Look;
using SkiaSharp;

namespace DynamicDebugMenu;

/// <summary>An entry in the column that lists the menu's pages.</summary>
sealed class PageEntry : Button
{
    const float Height = 110, Sides = 50, ArrowSize = 32;

    readonly Text _text;

    /// <param name="hasArrow">Whether to show an arrow, as for all pages but the first.</param>
    public PageEntry(string title, bool hasArrow)
    {
        Place = Place.TopBar(Height);
        Object.Add(new Mark(this));
        Add(_text = new Text(title) { Place = Place.Fill(left: Sides, right: Sides + ArrowSize), Align = Align.Left, Tone = Tone.Text2 });
        if (!hasArrow)
            return;
        var arrow = new Icon("back") { Place = Place.Right(Sides / 2, ArrowSize, ArrowSize), Tone = Tone.Mute };
        arrow.Rect.LocalEuler = new(0, 0, 180);
        Add(arrow);
    }

    public string Title => _text.Text;

    public bool IsMarked
    {
        get;
        set
        {
            Redrawing.Set(ref field, value);
            _text.Tone = value ? Tone.Text : Tone.Text2;
        }
    }

    sealed class Mark(PageEntry entry) : Graphic
    {
        const float Radius = 30, BarWidth = 10, BarInset = 20;

        protected override void Draw(SKCanvas canvas, SKSize size)
        {
            if (!entry.IsMarked)
                return;
            canvas.FillRounded(SKRect.Create(size), Radius, Theme.Raised.Now);
            canvas.FillRounded(new(0, BarInset, BarWidth, size.Height - BarInset), BarWidth / 2, Theme.Accent.Now);
        }
    }
}
