using Kesh.Services;

namespace Infrastructure.Purchase;

/// <summary>What is to be seen of a purchase.</summary>
public readonly record struct PurchaseEffectsContext(bool PlayCoinsEffect);

/// <summary>Gives the player what he has bought.</summary>
public sealed class PurchaseProcessor
{
    public event Action<PurchaseEffectsContext>? EffectsRequested;

    public void RequestEffects(PurchaseEffectsContext effects) => EffectsRequested?.Invoke(effects);
}

/// <summary>Tells the interface what it should show of a purchase.</summary>
public sealed class PurchaseEffectsHandler(PurchaseProcessor purchaseProcessor) : IService
{
    public event Action? CoinsEffectRequested;

    public void Init() => purchaseProcessor.EffectsRequested += OnEffectsRequested;
    public void DeInit() => purchaseProcessor.EffectsRequested -= OnEffectsRequested;

    void OnEffectsRequested(PurchaseEffectsContext effects)
    {
        if (effects.PlayCoinsEffect)
            CoinsEffectRequested?.Invoke();
    }
}
