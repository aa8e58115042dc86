using System.Numerics;

namespace Engine.Interface;

/// <summary>A distance for each side of a rectangle, in canvas units.</summary>
public readonly record struct Edges(float Left, float Top, float Right, float Bottom)
{
    public Edges(float all) : this(all, all, all, all) { }

    internal Vector2 Start => new(Left, Top);
    internal Vector2 Total => new(Left + Right, Top + Bottom);
}
