using Engine.Assets;
using Kesh.Services;
using Look;

namespace UI.Components;

/// <summary>Barbs that fly off a star as it is won or spent.</summary>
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
