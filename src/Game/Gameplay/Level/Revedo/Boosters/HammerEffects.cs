using System.Numerics;
using Engine;
using Engine.Assets;
using Engine.Clips;
using Engine.Drawing;
using Engine.Tweens;
using Gameplay.LevelFeature;
using Kesh.Services;
using Look;

namespace Gameplay.Level.Revedo.Boosters;

/// <summary>
/// Creates the effects of the hammer's hit. They are built in the x-y plane, and the templates rotate them onto the board.
/// Lengths are in cells.
/// </summary>
static class HammerEffects
{
    const float ShockSeconds = 0.5f, PiecesSeconds = 0.8f;

    /// <summary>Creates a ring that spreads from the hit, with splinters in the arrow's colour.</summary>
    public static SceneObject MakeShock()
    {
        var ring = new SpriteRenderer { Shape = Shape.Circle(1).Without(Shape.Circle(0.86f)), SortingOrder = BoardLayers.Effect };
        var spread = new Clip("Spread", ShockSeconds)
            .Scale(ring.Transform, (0, 0.2f), (ShockSeconds, 1.5f, Ease.OutCubic))
            .Number(alpha => ring.Color = Theme.Text.Now.WithAlpha(alpha), (0, 0.8f), (ShockSeconds, 0, Ease.OutQuad));
        ring.Object.Add(new ClipPlayer { Clips = [spread], PlaysByItself = true });

        var shock = MakeSplinters(new()
        {
            Shape = Shape.Stroke(0.1f, new(0, -0.16f), new(0, 0.16f)),
            Burst = 12,
            Life = new(0.3f, ShockSeconds),
            Speed = new(4, 7),
            Drag = 5,
        });
        shock.Add(ring.Object);
        return shock;
    }

    /// <summary>Creates the fragments of one of the arrow's cells.</summary>
    public static SceneObject MakePieces() => MakeSplinters(new()
    {
        Shape = Shape.Rectangle(ArrowShapes.ShaftWidth, ArrowShapes.ShaftWidth, 0.06f),
        Burst = 5,
        Life = new(0.35f, PiecesSeconds),
        Speed = new(0.8f, 2.6f),
        Drag = 2.5f,
        Spin = new(-360, 360),
        Size = new(0.5f, 1),
    });

    [Template("Effects/BigHammerFX.prefab")]
    static PoolItemBase ShockOnBoard() => OnBoard(ShockSeconds, MakeShock(), BoardHammer.StruckCell);

    [Template("Effects/SmallHammerFX.prefab")]
    static PoolItemBase PiecesOnBoard() => OnBoard(PiecesSeconds, MakePieces(), Vector3.Zero);

    static SceneObject MakeSplinters(Particles splinters)
    {
        // ParticleSystemColor replaces the empty gradient with the arrow's colour. It would leave null as it is.
        splinters.SizeOverLife = Curve.Vanishing;
        splinters.ColorOverLife = new();
        splinters.SortingOrder = BoardLayers.Effect;
        splinters.Object.Add(new ParticleSystemColor(splinters));
        return splinters.Object;
    }

    static PoolItemTime OnBoard(float seconds, SceneObject effect, Vector3 position)
    {
        var item = new PoolItemTime(seconds);
        (effect.Transform.LocalPosition, effect.Transform.LocalEuler) = (position, BoardPose.LyingFlat);
        item.Object.Add(effect);
        return item;
    }
}
