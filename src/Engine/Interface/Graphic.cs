using SkiaSharp;

namespace Engine.Interface;

/// <summary>An interface element that can be seen.</summary>
public abstract class Graphic : UiComponent
{
    Color? _ownColor;
    float _opacity = 1, _fade = 1;
    long _seenIn = -1;

    /// <summary>
    /// The element's own colour, or else the <see cref="DefaultColor"/>, which may depend on the surroundings. Setting only another
    /// alpha keeps the usual colour.
    /// </summary>
    public Color Color
    {
        get => (_ownColor ?? DefaultColor).WithAlpha(_opacity);
        set
        {
            if (Color == value)
                return;
            _ownColor = value.WithAlpha(1) == DefaultColor ? null : value;
            _opacity = value.A;
            if (State.HasFlag(ComponentState.Enabled))
                Redrawing.Request(Transform);
        }
    }

    /// <summary>
    /// How far the element may draw beyond its rectangle, in canvas units, including shadows and overhanging words. What it draws
    /// further out may be cut off.
    /// </summary>
    protected internal virtual float Reach => 200;

    /// <summary>
    /// Whether the element is a single shape drawn in its <see cref="Tint"/>. Only such an element can be faded by its colour
    /// alone: of several shapes, the lower ones would shine through.
    /// </summary>
    protected internal virtual bool IsOneShape => false;

    /// <summary>Whether the element covers everything behind its rectangle.</summary>
    protected internal virtual bool IsOpaque => false;

    /// <summary>The opaque colour that is used until <see cref="Color"/> is set to another one.</summary>
    protected virtual Color DefaultColor => Color.White;

    /// <summary>
    /// Whether the element was drawn in the last picture, and not covered, faded out or scrolled away. Only then does an
    /// animation need to request another picture.
    /// </summary>
    protected bool IsInSight => _seenIn == Redrawing.Pictures;

    /// <summary>The colour to draw with, including the fading by groups.</summary>
    protected Color Tint => Color.Faded(_fade);

    /// <summary>The area of the window that the element covered when it was last drawn.</summary>
    internal SKRect DrawnAt { get; set; }

    /// <summary>Draws into a space whose origin is the rectangle's upper left corner, y down, in canvas units.</summary>
    protected internal abstract void Draw(SKCanvas canvas, SKSize size);

    /// <summary>Sets a field that affects only the appearance of this element, and requests a new picture of it if the value has changed.</summary>
    protected void SetAndRedrawAlone<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;
        field = value;
        RedrawAlone();
    }

    /// <summary>Requests a new picture of this element only.</summary>
    protected void RedrawAlone() => Redrawing.Request(DrawnAt);

    /// <summary>Requests a new picture of a part of this element, in canvas units from its upper left corner, with y down.</summary>
    protected void RedrawPart(SKRect part) => Redrawing.Request(new PlacedRect(Rect).Bounds(part));

    internal void Draw(SKCanvas canvas, SKSize size, float fade)
    {
        (_fade, _seenIn) = (fade, Redrawing.Pictures);
        Draw(canvas, size);
        _fade = 1;
    }
}
