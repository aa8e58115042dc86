using Gameplay.Configs;
using Kesh.Services;

namespace Infrastructure.Purchase;

/// <summary>What is to be seen of a purchase.</summary>
public readonly record struct PurchaseEffectsContext(bool PlayCoinsEffect, IReadOnlyList<BoosterRewardSnapshot> BoosterRewards);

/// <summary>How many of a booster the player had, and how many they have now.</summary>
public readonly record struct BoosterRewardSnapshot(BoosterType BoosterType, int OldValue, int NewValue);

/// <summary>Tells the interface what it should show of a purchase.</summary>
public sealed class PurchaseEffectsHandler(PurchaseProcessor purchaseProcessor) : IService
{
    public event Action? CoinsEffectRequested;
    public event Action<IReadOnlyList<BoosterRewardSnapshot>>? BoosterRewardsEffectRequested;

    public void Init() => purchaseProcessor.EffectsRequested += OnEffectsRequested;
    public void DeInit() => purchaseProcessor.EffectsRequested -= OnEffectsRequested;

    void OnEffectsRequested(PurchaseEffectsContext effects)
    {
        if (effects.PlayCoinsEffect)
            CoinsEffectRequested?.Invoke();
        if (effects.BoosterRewards.Count > 0)
            BoosterRewardsEffectRequested?.Invoke(effects.BoosterRewards);
    }
}
