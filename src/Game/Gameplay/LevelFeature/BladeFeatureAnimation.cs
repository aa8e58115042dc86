using System.Numerics;
using Engine;
using Engine.Tweens;
using Gameplay.Level.Revedo;
using Look;
using Data = DataStorage.Data;

namespace Gameplay.LevelFeature;

/// <summary>Shakes a blade when an arrow comes, and lets sparks fly from it.</summary>
public sealed class BladeFeatureAnimation : Component, IFeatureShakeAnimation
{
    /// <summary>How far the blade turns while it shakes: by 0.4 degrees if it swings by half a cell.</summary>
    const float DegreesPerCell = 0.8f;

    public required Transform AnimationRoot { get; init; }
    public required Transform FxRoot { get; init; }

    public Task Play(Arrow.Direction direction)
    {
        var settings = Data.Configs.Animations.BladeFeatureAnimation;
        Tween.EndAll(AnimationRoot);
        (AnimationRoot.LocalPosition, AnimationRoot.LocalEuler) = (Vector3.Zero, BoardPose.LyingFlat);
        return new TweenSequence()
            .Append(AnimationRoot.ShakePosition(settings.Duration, new(settings.Strength, settings.Strength, 0), settings.Vibrato))
            .Join(AnimationRoot.ShakeRotation(settings.Duration, new(0, DegreesPerCell * settings.Strength, 0), 2 * settings.Vibrato))
            .LinkTo(this).Done();
    }

    /// <summary>Shows sparks in the colour of an arrow that flies in this direction. They fly back towards the arrow.</summary>
    public async Task PlayInteractionFx(Arrow.Direction direction, Color color)
    {
        var (x, z) = direction.GetOffset();
        var effect = await LevelFeatureFactory.PlayFx(LevelFeatureType.Blade, static visual => visual.InteractionFx, FxRoot.Position, Maths.LookRotation(new(-x, 0, -z)));
        effect?.Get<ParticleSystemColor>()?.SetColor(color);
    }
}
