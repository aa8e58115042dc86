using System.Numerics;
using Engine;
using Gameplay.Level.Revedo;
using Gameplay.Monobehaviors;
using Data = DataStorage.Data;

namespace Gameplay.LevelFeature;

/// <summary>Shakes a block that an arrow hits, and plays the effects of a block that counts down or breaks.</summary>
public sealed class BlockFeatureAnimation : Component, IFeatureShakeAnimation
{
    public required Transform AnimationRoot { get; init; }
    public required Transform FxRoot { get; init; }

    /// <summary>Shakes the block back and forth along the arrow's direction.</summary>
    public Task Play(Arrow.Direction direction)
    {
        var settings = Data.Configs.Animations.BlockFeatureAnimation;
        var (x, z) = direction.GetOffset();
        var swing = new Vector3(x, 0, z) * (settings.Scale * settings.Strength);
        return AnimationRoot.ShakeAlong(swing, settings.Duration, settings.Vibrato, settings.ShakeEase).LinkTo(this).Done();
    }

    public Task PlayInteractionFx() => LevelFeatureFactory.PlayFx(LevelFeatureType.Block, static visual => visual.InteractionFx, FxRoot.Position);

    public Task PlayDropFx() => LevelFeatureFactory.PlayFx(LevelFeatureType.Block, static visual => visual.DestroyFx, FxRoot.Position);
}
