using Engine;
using Gameplay.Level.Revedo;
using Kesh.Services;

namespace Gameplay.Tutorials;

/// <summary>Says when the player has done what a tutorial wants.</summary>
public abstract class FinishEventProvider : Component
{
    public event Action? OnFinished;

    public void InvokeOnFinished() => OnFinished?.Invoke();
}

/// <summary>The first arrow that gets away from the time on at which this comes into the scene.</summary>
public sealed class OnAnyArrowCollectedEventProvider : FinishEventProvider
{
    IVuzuroVoriviveru? _vuzuroVoriviveru;

    protected override void OnCreated()
    {
        _vuzuroVoriviveru = GlobalServiceContainer.Get<IVuzuroVoriviveru>();
        _vuzuroVoriviveru?.onCollected += OnCollected;
    }

    protected override void OnDestroyed() => _vuzuroVoriviveru?.onCollected -= OnCollected;

    void OnCollected(Arrow arrow)
    {
        InvokeOnFinished();
        _vuzuroVoriviveru?.onCollected -= OnCollected;
    }
}
