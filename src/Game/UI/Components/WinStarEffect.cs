using Engine.Assets;
using Kesh.Services;
using Look;

namespace UI.Components;

/// <summary>Barbs that fly off a star as it is won.</summary>
sealed class WinStarEffect() : PoolItemTime(lifeTime: 0.6f)
{
    [Template("Effects/WinStarEffect.prefab")]
    static FlyingBarbs Make() => new() { With = [new WinStarEffect()] };

    public override void PrepareSpawn()
    {
        base.PrepareSpawn();
        Get<FlyingBarbs>()!.Play();
    }
}
