using SkiaSharp;

namespace Engine.Interface;

/// <summary>An interface element that can be seen.</summary>
public abstract class Graphic : UiComponent
{
    public Color Color
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            Redrawing.Request();
        }
    } = Color.White;

    /// <summary>Whether the pointer hits it. What doesn't take rays lets the press through to what lies below, the board too.</summary>
    public bool TakesRays { get; set; }

    /// <summary>Draws into a space whose origin is the rectangle's upper left corner, y down, in canvas units.</summary>
    protected internal abstract void Draw(SKCanvas canvas, SKSize size);
}
