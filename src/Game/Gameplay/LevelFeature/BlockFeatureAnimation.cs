using System.Numerics;
using Engine;
using Engine.Tweens;
using Gameplay.Level.Revedo;
using Data = DataStorage.Data;

namespace Gameplay.LevelFeature;

/// <summary>A block that is hit shakes; one that counts down crumbles.</summary>
public sealed class BlockFeatureAnimation : Component, IFeatureShakeAnimation
{
    public required Transform AnimationRoot { get; init; }
    public required Transform FxRoot { get; init; }

    /// <summary>To and fro where the arrow flew, and back to its place.</summary>
    public Task Play(Arrow.Direction direction)
    {
        var settings = Data.Configs.Animations.BlockFeatureAnimation;
        var (x, z) = direction.GetOffset();
        Tween.EndAll(AnimationRoot);
        AnimationRoot.LocalPosition = Vector3.Zero;
        var shake = new TweenSequence();
        for (var i = 0; i <= settings.Vibrato; i++)
        {
            var offset = settings.Scale * settings.Strength * MathF.Sin(MathF.Tau * i / settings.Vibrato);
            shake.Append(AnimationRoot.TweenLocalPosition(new Vector3(x, 0, z) * offset, settings.Duration / settings.Vibrato).Ease(settings.ShakeEase));
        }
        return shake.LinkTo(this).Done();
    }

    public Task PlayInteractionFx() => LevelFeatureFactory.PlayFx(LevelFeatureType.Block, static visual => visual.InteractionFx, FxRoot.Position);

    public Task PlayDropFx() => LevelFeatureFactory.PlayFx(LevelFeatureType.Block, static visual => visual.DestroyFx, FxRoot.Position);
}
