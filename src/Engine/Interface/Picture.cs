using System.Numerics;
using SkiaSharp;

namespace Engine.Interface;

/// <summary>A picture that can be drawn at any size: an icon, a drawing made by code, or the view of another camera.</summary>
public abstract class Picture
{
    /// <summary>The picture's own size, in canvas units.</summary>
    public abstract Vector2 Size { get; }

    /// <summary>Whether the picture ignores the colour of the tint.</summary>
    public virtual bool HasOwnColors => false;

    /// <summary>
    /// Draws the picture stretched to the rectangle. The tint colours the parts without a colour of their
    /// own; its alpha applies to the whole picture.
    /// </summary>
    public abstract void Draw(SKCanvas canvas, SKRect to, Color tint);
}
