using SkiaSharp;

namespace Engine.Interface;

/// <summary>An interface element that can be seen.</summary>
public abstract class Graphic : UiComponent
{
    float _fade = 1;

    public Color Color { get; set => Redrawing.Set(ref field, value); } = Color.White;

    /// <summary>How far beyond its rectangle it draws at most, shadows and overhanging words too. Further out it may be cut off.</summary>
    protected internal virtual float Reach => 200;

    /// <summary>
    /// Whether it is a single shape drawn in its <see cref="Tint"/>. Then it can be faded by that colour alone; of several
    /// shapes the lower ones would shine through.
    /// </summary>
    protected internal virtual bool IsOneShape => false;

    /// <summary>Its colour as it shows now.</summary>
    protected Color Tint => Color.Faded(_fade);

    /// <summary>Draws into a space whose origin is the rectangle's upper left corner, y down, in canvas units.</summary>
    protected internal abstract void Draw(SKCanvas canvas, SKSize size);

    internal void Draw(SKCanvas canvas, SKSize size, float fade)
    {
        _fade = fade;
        Draw(canvas, size);
        _fade = 1;
    }
}
