using Engine;
using Gameplay.Level.Revedo;
using Kesh.Services;

namespace Gameplay.Tutorials;

/// <summary>Raises <see cref="OnFinished"/> when the player has done what a tutorial asks for.</summary>
public abstract class FinishEventProvider : Component
{
    public event Action? OnFinished;

    public void InvokeOnFinished() => OnFinished?.Invoke();
}

/// <summary>Finishes when the first arrow leaves the board after this component was created.</summary>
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
