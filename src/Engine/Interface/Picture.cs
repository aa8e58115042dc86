using System.Numerics;
using SkiaSharp;

namespace Engine.Interface;

/// <summary>Something that can be drawn at any size: an icon, a drawing made by code, what another camera sees.</summary>
public abstract class Picture
{
    /// <summary>Its own size, in canvas units.</summary>
    public abstract Vector2 Size { get; }

    /// <summary>Whether the tint changes none of its colours.</summary>
    public virtual bool HasOwnColors => false;

    /// <summary>Stretches it over the rectangle. The tint colours what has no colour of its own; its opacity is that of the whole.</summary>
    public abstract void Draw(SKCanvas canvas, SKRect to, Color tint);
}
