using Engine;

namespace Kesh.Services;

public sealed class PoolItemDefault : PoolItemBase
{
    public override void PrepareSpawn() => Object.Active = true;
    public override void ReturnToPool() => Object.Active = false;
}

/// <summary>Goes back by itself after some seconds of the game's time.</summary>
public class PoolItemTime(float lifeTime) : PoolItemBase
{
    float _secondsLeft;

    public override void PrepareSpawn()
    {
        _secondsLeft = lifeTime;
        Object.Active = true;
    }

    public override void ReturnToPool() => Object.Active = false;

    protected override void OnCreated() => _secondsLeft = lifeTime;

    protected override void OnFrame()
    {
        _secondsLeft -= Time.Delta;
        if (_secondsLeft <= 0)
            LocalServiceContainer.Get<Pool>()?.ReturnToPool(this);
    }
}
