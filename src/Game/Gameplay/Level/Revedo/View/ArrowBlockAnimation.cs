using System.Numerics;
using Engine;
using Engine.Tasks;
using Engine.Tweens;
using Gameplay.Monobehaviors;
using Quillon.Vexilar;
using Data = DataStorage.Data;

namespace Gameplay.Level.Revedo.View;

/// <summary>Shakes an arrow that another one has hit.</summary>
public sealed class ArrowBlockAnimation : Component
{
    public void PlayShake(Arrow.Direction direction, float scale)
    {
        var settings = Data.Configs.Animations.ArrowAnimations;
        var axis = direction is Arrow.Direction.LEFT or Arrow.Direction.RIGHT ? Vector3.UnitX : Vector3.UnitZ;
        Transform.ShakeAlong(axis * (settings.Strength * scale), settings.Duration, settings.Vibrato, settings.ShakeEase).LinkTo(this, LinkKind.EndWhenDisabled);
    }

    /// <summary>Flashes the arrow in the colour of blocked arrows if it is built of meshes.</summary>
    public async Task PlayColor()
    {
        if (Get<ArrowColorController>() is not { } controller || Object.Find<OutlineBodyRenderer>() is not { } body)
            return;
        var settings = Data.Configs.Animations.ArrowAnimations;
        Color[] before = [.. body.colors.Select(static color => (Color)color.startColor)];
        controller.AnimateTemporaryColors([settings.LockedColor], settings.TimeChangeColor);
        var isCancelled = await Wait.Seconds(settings.TimeChangeColor, DisableToken).Quietly();
        // Only visible if the arrow was still flashing from an earlier hit: then it flashes once more.
        if (!isCancelled)
            controller.AnimateTemporaryColors(before, settings.TimeChangeColor);
    }
}
