using Gameplay.Configs;
using Kesh.Services;

namespace Infrastructure.Purchase;

/// <summary>The effects to show after rewards were given.</summary>
public readonly record struct PurchaseEffectsContext(bool PlayCoinsEffect, IReadOnlyList<BoosterRewardSnapshot> BoosterRewards);

/// <summary>The amount of a booster before and after rewards were given.</summary>
public readonly record struct BoosterRewardSnapshot(BoosterType BoosterType, int OldValue, int NewValue);

/// <summary>Raises events for the effects that the interface should show after rewards were given.</summary>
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
