using Engine;
using Engine.Interface;
using SkiaSharp;

namespace Look;

/// <summary>A wheel of a mechanical counter. It turns from one figure to the next, which comes up from below.</summary>
public sealed class Wheel : UiComponent
{
    public const float Width = 256, Height = 380;

    const float Radius = 56, Lip = 8, FigureSize = 330;

    readonly Text _before = Figure(), _next = Figure();

    public Wheel()
    {
        Place = Place.Centre(Width, Height);
        Add(new Face(), new Mask { CornerRadius = Radius, Children = [_before, _next] });
        Turned = 1;
    }

    public string Before { set => _before.Text = value; }
    public string Next { set => _next.Text = value; }

    /// <summary>The position of the wheel, from 0 for the figure before to 1 for the next one.</summary>
    public float Turned
    {
        get;
        set
        {
            field = value;
            _before.Rect.AnchoredPosition = new(0, Height * value);
            _next.Rect.AnchoredPosition = new(0, Height * (value - 1));
        }
    }

    static Text Figure() => new Number { FontSize = FigureSize, Place = Place.Centre(Width, Height) };

    sealed class Face : Graphic, ISurfaced
    {
        public Surface Surface { get; } = Surface.Panel with { Color = Theme.Raised };

        protected override void Draw(SKCanvas canvas, SKSize size)
        {
            var face = SKRect.Create(size.Width, size.Height - Lip);
            canvas.FillRounded(SKRect.Create(size), Radius, Theme.Depth.Now);
            canvas.FillSplitLevel(face, Radius, Color.Lerp(Surface.Color.Now, Color.White, 0.06f), Surface.Color.Now);
        }
    }
}
