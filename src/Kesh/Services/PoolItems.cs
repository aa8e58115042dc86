using Engine;
using Engine.Drawing;

namespace Kesh.Services;

public sealed class PoolItemDefault : PoolItemBase
{
    public override void PrepareSpawn() => Object.Active = true;
    public override void ReturnToPool() => Object.Active = false;
}

/// <summary>An item that returns to the pool after its lifetime, which is in seconds of game time.</summary>
public class PoolItemTime(float lifeTime) : PoolItemBase
{
    float _secondsLeft;

    public TimeSpan LifeTime => TimeSpan.FromSeconds(lifeTime);

    public override void PrepareSpawn()
    {
        _secondsLeft = lifeTime;
        Object.Active = true;
    }

    public override void ReturnToPool() => Object.Active = false;

    // An item that is created without a pool has its lifetime too.
    protected override void OnCreated() => _secondsLeft = lifeTime;

    protected override void OnFrame()
    {
        _secondsLeft -= Time.Delta;
        if (_secondsLeft <= 0)
            LocalServiceContainer.Get<Pool>()?.ReturnToPool(this);
    }
}

/// <summary>An effect that emits one particle of each of its systems whenever the pool provides it.</summary>
public sealed class PoolItemParticleSystem(float lifeTime, params Particles[] particleSystems) : PoolItemTime(lifeTime)
{
    public override void PrepareSpawn()
    {
        base.PrepareSpawn();
        foreach (var particles in particleSystems)
            particles.Emit(1);
    }

    public override void ReturnToPool()
    {
        foreach (var particles in particleSystems)
            particles.Clear();
        base.ReturnToPool();
    }
}

/// <summary>
/// An item whose trail starts anew whenever the pool provides it. It needs a trail renderer on the same object.
/// </summary>
public sealed class PoolItemTrailRenderer : PoolItemBase
{
    public override void PrepareSpawn()
    {
        Get<TrailRenderer>()!.Clear();
        Object.Active = true;
    }

    public override void ReturnToPool() => Object.Active = false;
}
