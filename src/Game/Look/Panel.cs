using Engine.Interface;
using SkiaSharp;

namespace Look;

/// <summary>A card with a thin highlight along its upper edge, which makes it stand out from its ground.</summary>
public sealed class Panel : Card
{
    protected override bool IsOneShape => false;     // the highlight is a second shape
    protected override float Reach => 0;             // nothing is drawn beyond the rectangle

    protected override void Draw(SKCanvas canvas, SKSize size)
    {
        base.Draw(canvas, size);
        canvas.DrawPanelLight(SKRect.Create(size), RadiusAt(size.Height));
    }
}

/// <summary>The panel at a screen's lower end, as wide as the window.</summary>
public sealed class BottomPanel : Graphic, ISurfaced
{
    const float Radius = 60;

    public BottomPanel(float height) => Place = Place.BottomBar(height);

    public Surface Surface => Surface.Deep;

    // The lower corners lie beyond the window's edge, so that only the upper ones are round.
    protected override void Draw(SKCanvas canvas, SKSize size) =>
        canvas.FillRounded(new(0, 0, size.Width, size.Height + Radius), Radius, Surface.Color.Now);
}
