using Engine.Drawing;
using SkiaSharp;

namespace Engine.Interface;

/// <summary>Draws particles as a part of the interface, in its drawing order. Their lengths are in canvas units.</summary>
public class CanvasParticles : Graphic
{
    public CanvasParticles(Particles particles) => Object.Add(Particles = particles);

    public Particles Particles { get; }

    protected internal override float Reach => Canvas.DesignHeight;

    protected internal override void Draw(SKCanvas canvas, SKSize size) => Particles.Show(canvas, new View(Rect));
}
