using System.Numerics;
using Engine;
using Engine.Assets;
using Engine.Clips;
using Engine.Drawing;
using Engine.Tweens;
using Gameplay.Monobehaviors;
using Kesh.Services;
using Look;

namespace Gameplay.LevelFeature;

/// <summary>
/// Creates the effects of arrows on features. They lie flat on the board and go back to the pool by themselves.
/// </summary>
static class FeatureEffects
{
    const float BreakSeconds = 0.5f;

    /// <summary>Creates the chips that fly off a block that counts down.</summary>
    [Template("Effects/BlockInteractionFx.prefab")]
    static PoolItemBase Chips()
    {
        var chips = new Particles
        {
            Shape = Shape.Rectangle(0.1f, 0.1f, 0.025f),
            Burst = 6,
            Life = new(0.25f, 0.4f),
            Speed = new(2.5f, 4),
            Drag = 4,
            Spin = new(-360, 360),
            Size = new(0.6f, 1.2f),
            SizeOverLife = Curve.Vanishing,
            // Drawn below the block, so that its number stays readable.
            SortingOrder = BoardLayers.MovingArrow,
        };
        chips.Object.Add(new BoardColorToggleTheme(BlockFeatureView.Color(0), color => chips.StartColor = color));
        return Flat(chips, seconds: 0.5f);
    }

    /// <summary>Creates the six pieces into which a block breaks.</summary>
    [Template("Effects/BlockDestroyFx.prefab")]
    static PoolItemBase Pieces()
    {
        var breaking = new Clip("Break", BreakSeconds);
        var effect = new PoolItemTime(BreakSeconds);
        var flat = effect.Object.Add(new SceneObject("Flat"));
        flat.Transform.LocalEuler = BoardPose.LyingFlat;
        for (var i = 0; i < FeatureShapes.BlockPieces.Length; i++)
        {
            var (column, row) = (i % 3 - 1, i / 3);
            var piece = new SpriteRenderer { Shape = FeatureShapes.BlockPieces[i], SortingOrder = BoardLayers.Effect };
            piece.Object.Add(new BoardColorToggleTheme(BlockFeatureView.Color(row), color => piece.Color = color));
            flat.Add(piece.Object);
            // All pieces turn by 15 degrees more, so that those in the middle turn too.
            breaking
                .Place(piece.Transform, (0, default), (BreakSeconds, new Vector3(0.5f * column, 0.35f - 0.7f * row, 0), Ease.OutCubic))
                .Turn(piece.Transform, (0, 0), (BreakSeconds, -50 * column * (1 - 2 * row) + 15, Ease.OutQuad))
                .Scale(piece.Transform, (0, 1), (BreakSeconds / 2, 0.9f), (BreakSeconds, 0, Ease.InQuad));
        }
        effect.Object.Add(new ClipPlayer { Clips = [breaking], PlaysByItself = true });
        return effect;
    }

    /// <summary>Creates the dashes that a blade throws back from an arrow that it cuts.</summary>
    [Template("Effects/BladeInteractionFx.prefab")]
    static PoolItemBase Dashes()
    {
        var dashes = new Particles
        {
            Shape = Shape.Stroke(0.06f, new(0, -0.09f), new(0, 0.09f)),
            Rate = 60,
            Duration = 0.35f,
            Life = new(0.2f, 0.4f),
            Speed = new(3, 6),
            Drag = 4,
            Fan = 150,
            SizeOverLife = Curve.Vanishing,
            // Any gradient: ParticleSystemColor replaces it, but leaves null as it is.
            ColorOverLife = new(),
            SortingOrder = BoardLayers.Effect,
        };
        var effect = Flat(dashes, seconds: 0.8f);
        dashes.Transform.LocalPosition = new(0, 0, DesignToken.At("feature.blade.radius"));
        effect.Object.Add(new ParticleSystemColor(dashes));
        return effect;
    }

    static PoolItemTime Flat(Particles particles, float seconds)
    {
        var effect = new PoolItemTime(seconds);
        particles.Transform.LocalEuler = BoardPose.LyingFlat;
        effect.Object.Add(particles.Object);
        return effect;
    }
}
