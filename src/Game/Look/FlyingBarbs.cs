using System.Numerics;
using Engine;
using Engine.Drawing;
using Engine.Interface;

namespace Look;

/// <summary>A burst of short strokes, like the barbs of a feather, that fly off a reward in all directions, or only upwards.</summary>
public sealed class FlyingBarbs : CanvasParticles
{
    const int Count = 8;

    bool _fliesUp;

    public FlyingBarbs() : base(new Particles
    {
        Shape = Shape.Stroke(width: 9, new Vector2(0, 36), new Vector2(0, 58)),
        PlaysAtOnce = false,
        Fan = 24,
        Speed = new(420, 560),
        Drag = 4,
        Life = new(0.35f, 0.5f),
        SizeOverLife = Curve.Vanishing,
        StartColor = DesignToken.At("color.brand.goldLight"),
    }) => Place = Place.Centre(0, 0);

    /// <summary>Creates a burst whose barbs fly only upwards.</summary>
    public static FlyingBarbs Upwards(float scale) => new() { _fliesUp = true, Particles = { Fan = 150 }, Transform = { LocalScale = new(scale) } };

    public void Play()
    {
        if (_fliesUp)
        {
            Particles.Emit(Count);
            return;
        }
        // A barb that flies exactly sideways would look like a minus before the number of a counter.
        for (var i = 0; i < Count; i++)
            Particles.Emit(1, towards: 360f * (i + 0.5f) / Count);
    }
}
