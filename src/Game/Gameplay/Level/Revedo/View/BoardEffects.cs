using Engine;
using Engine.Assets;
using Engine.Drawing;
using Gameplay.Monobehaviors;
using Kesh.Services;
using Look;

namespace Gameplay.Level.Revedo.View;

/// <summary>Creates the dots of the grid, and the short effects that arrows and taps leave on the board.</summary>
static class BoardEffects
{
    /// <summary>Creates the small feather barbs that a flying arrow loses.</summary>
    [Template("Effects/TrailEffect.prefab")]
    static PoolItemBase Barbs()
    {
        var barbs = new Particles
        {
            Shape = Shape.Stroke(0.04f, new(0, -0.06f), new(0, 0.06f)),
            Rate = 16,
            Duration = 0.4f,
            Life = new(0.25f, 0.5f),
            Speed = new(0.3f, 1.2f),
            Drag = 2,
            Spin = new(-200, 200),
            SizeOverLife = Curve.Vanishing,
            // The arrow's view replaces this gradient with its own. It skips particles that have none.
            ColorOverLife = new(),
            SortingOrder = BoardLayers.Trail,
        };
        return Flat(new PoolItemDefault(), barbs);
    }

    /// <summary>Creates the trail behind a flying arrow.</summary>
    [Template("Effects/TrailObject.prefab")]
    static PoolItemBase Trail()
    {
        var trail = new PoolItemTrailRenderer();
        trail.Object.Add(new TrailRenderer { Seconds = 0.12f, Step = 0.05f, StartWidth = ArrowShapes.ShaftWidth, SortingOrder = BoardLayers.Trail });
        return trail;
    }

    /// <summary>Creates the ring on the water where the player taps.</summary>
    [Template("Effects/TapEffect.prefab")]
    static PoolItemBase Ripple()
    {
        var ripple = new Particles
        {
            Shape = Shape.Circle(0.5f).Without(Shape.Circle(0.44f)),
            Burst = 1,
            Fan = 0,
            Speed = 0,
            Life = 0.4f,
            SizeOverLife = new(new(0, 0.25f, OutSlope: 1.5f), new(1, 0.85f)),
            ColorOverLife = Gradient.Of(Color.White.WithAlpha(0.5f), Color.White.WithAlpha(0)),
            SortingOrder = BoardLayers.Effect,
        };
        ripple.Object.Add(new BoardColorToggleTheme(Theme.Text2, color => ripple.StartColor = color));
        return Flat(new PoolItemTime(0.5f), ripple);
    }

    /// <summary>Creates a dot of the grid. It is larger than it appears, as it is scaled down where it is placed.</summary>
    [Template("Board/Dot.prefab")]
    static PoolItemBase Dot()
    {
        const float DefaultScale = 0.2f;
        var dot = new PoolItemDefault();
        dot.Object.Add(new SpriteRenderer { Shape = Shape.Circle(ArrowShapes.DotRadius / DefaultScale), SortingOrder = BoardLayers.Dot });
        dot.Object.Add(new DotColorHandler());
        return dot;
    }

    static PoolItemBase Flat(PoolItemBase item, Particles particles)
    {
        particles.Transform.LocalEuler = BoardPose.LyingFlat;
        item.Object.Add(particles.Object);
        return item;
    }
}
