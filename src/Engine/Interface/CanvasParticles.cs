using System.Numerics;
using Engine.Drawing;
using SkiaSharp;

namespace Engine.Interface;

/// <summary>Draws particles as a part of the interface, in its drawing order. Their lengths are in canvas units.</summary>
public class CanvasParticles : Graphic
{
    public CanvasParticles(Particles particles)
    {
        Object.Add(Particles = particles);
        Rect.IsRedrawnAlone = true;
    }

    public Particles Particles { get; }

    protected internal override float Reach
    {
        get
        {
            if (Particles.Count == 0)
                return 0;
            var (bounds, middle) = (Particles.Bounds, Transform.Position);
            var farthest = Vector3.Max(bounds.Max - middle, middle - bounds.Min);
            return MathF.Max(farthest.X, farthest.Y) / Transform.WorldScale.Y;
        }
    }

    protected internal override void Draw(SKCanvas canvas, SKSize size) => Particles.Show(canvas, new View(Rect));
}
