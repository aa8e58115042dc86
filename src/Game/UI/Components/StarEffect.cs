using Engine.Assets;
using Kesh.Services;
using Look;

namespace UI.Components;

/// <summary>Shows barbs of a feather that fly off a star when it is won or spent.</summary>
sealed class StarEffect() : PoolItemTime(lifeTime: 0.6f)
{
    [Template("Effects/StarEffect.prefab")]
    [Template("Effects/WinStarEffect.prefab")]
    static FlyingBarbs Make() => new() { With = [new StarEffect()] };

    public override void PrepareSpawn()
    {
        base.PrepareSpawn();
        Get<FlyingBarbs>()!.Play();
    }
}
