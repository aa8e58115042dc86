using DataStorage;
using Engine;
using Gameplay.Configs;
using Gameplay.Level;
using Kesh.Services;
using Kesh.Store.Purchases;
using PelkoPiggyBank;
using Services;
using Services.InfiniteMovesBooster;
using Services.Profile;
using Tools.Common;

namespace Infrastructure.Purchase;

/// <summary>Gives the player what they have bought or won.</summary>
public sealed class PurchaseProcessor : IPurchaseProcessor
{
    public event Action<PurchaseEffectsContext>? EffectsRequested;

    /// <summary>Returns the configured rewards, which are the same for every player.</summary>
    public ProductRewardData[] GetActualReward(string productId, ProductRewardData[] rewards) => rewards;

    public void ProcessPurchase(string productId, ProductRewardData[] rewards, int quantity, Action? onComplete)
    {
        try
        {
            GiveRewards(RewardPackParser.Parse(productId, rewards), quantity);
        }
        finally
        {
            // The store processes the next purchase only after this call.
            onComplete?.Invoke();
        }
    }

    /// <summary>Gives rewards that were not bought.</summary>
    public void ProcessLocalPurchase(RewardPack? pack)
    {
        if (pack is { Rewards.Length: > 0 })
            GiveRewards(pack, quantity: 1);
    }

    void GiveRewards(RewardPack pack, int quantity)
    {
        var amountsBefore = new OrderedDictionary<BoosterType, int>();
        foreach (var reward in pack.Rewards)
        {
            if (reward.Type.ToBoosterType() is { } booster)
                amountsBefore.TryAdd(booster, AmountOf(booster));
            TryGiveReward(reward, quantity * reward.Amount);
        }
        var hasCoins = pack.GetRewardByType(RewardType.Coins) != null;
        if (!hasCoins && amountsBefore.Count == 0)
            return;
        var boosters = amountsBefore.Select(static before => new BoosterRewardSnapshot(before.Key, OldValue: before.Value, NewValue: AmountOf(before.Key)));
        EffectsRequested?.Invoke(new(hasCoins, [.. boosters]));
    }

    /// <summary>Gives a reward, and logs the error if that fails, so that the player still gets the others.</summary>
    static void TryGiveReward(Reward reward, int amount)
    {
        try
        {
            Log.Info($"[PURCHASE_PROCESSOR]: Give reward {reward.Type} amount {amount}");
            GiveReward(reward, amount);
        }
        catch (Exception error)
        {
            Log.Error(error, $"[PURCHASE_PROCESSOR]: Can't give reward {reward.Type} amount {amount}");
        }
    }

    static void GiveReward(Reward reward, int amount)
    {
        switch (reward.Type)
        {
            case RewardType.Coins:
                GiveGold(amount);
                break;
            case RewardType.NoAds:
                ServiceLocator.PelkoKit.EnablePremium();
                ServiceLocator.BannerService.UpdatePremium();
                break;
            case RewardType.Hearts:
                // Also beyond the maximum, as the player may have paid for them.
                Data.Meta.HeartsAmount.Value += amount;
                break;
            case RewardType.InfinityHearts:
                ServiceLocator.Hearts.AddInfinityHeartsDuration(TimeSpan.FromMinutes(amount));
                break;
            case RewardType.InfinityMoves:
                ServiceLocator.InfiniteMovesService.Activate(InfiniteMovesPlaceType.RevivePopup, amount);
                break;
            case RewardType.InfiniteMovesBoosterPack:
                ServiceLocator.InfiniteMovesService.Activate(InfiniteMovesPlaceType.StoreScreen, amount);
                break;
            case RewardType.LevelValue:
                GiveMoves(amount);
                break;
            case RewardType.PiggyBank:
                BreakPiggyBank();
                break;
            // The registered service exists only in the game scene, but a purchase can be completed before that is loaded.
            case RewardType.ProfileAvatar:
                new ProfileAvatarUnlockService().UnlockAvatarIcon(reward.Id ?? "");
                break;
            case RewardType.ProfileFrame:
                new ProfileAvatarUnlockService().UnlockAvatarFrame(reward.Id ?? "");
                break;
            case RewardType.ProfileBadge:
                new ProfileAvatarUnlockService().UnlockBadge(reward.Id ?? "");
                break;
            default:
                Data.Boosters.AddBoosters(reward.Type.ToBoosterType() ?? throw new NotSupportedException("This type of reward can't be given"), amount);
                break;
        }
    }

    static void GiveGold(int amount)
    {
        var gold = Data.Meta.GoldAmount;
        ServiceLocator.Analytics.Resource.SendSoftIncome(amount, gold.Value, Data.Purchases.CustomPurchasePlacement ?? Placement.Ads.PurchaseIncome);
        gold.Value += amount;
    }

    /// <summary>
    /// Adds the moves to the level in progress if that has none left, so that the player can continue it, even after a restart.
    /// Otherwise gives the player their price in gold.
    /// </summary>
    static void GiveMoves(int amount)
    {
        var meta = Data.Meta;
        var mode = Data.Gameplay.Core.GameMode;
        var revives = Data.Configs.LevelReviveConfig;
        var type = (LoseConditionType)meta.LoseCondition.Value;
        var added = revives.FromMoves(amount, type);
        // During play, the loss may still be unannounced, as it waits until the player has closed another screen.
        if (mode == GameMode.Game && ServiceLocator.LoseConditionsController.GetCondition(type) is { } limit && limit.IsLost())
            limit.AddExtraValue(added);
        else if (mode is GameMode.Meta or GameMode.Revive && meta.IsSavedLevelLost)
        {
            meta.RemainingLevelValue.Value = added;
            meta.WasLostBeforeQuest.Value = false;
        }
        else
            GiveGold(revives.PriceOfMoves(amount));
    }

    static void BreakPiggyBank()
    {
        if (GlobalServiceContainer.Get<PiggyBankService>() is not { } piggyBank)
        {
            Log.Error("[PURCHASE_PROCESSOR]: PiggyBankService is NULL");
            return;
        }
        Log.Info("[PURCHASE_PROCESSOR]: PiggyBankService before OnPurchased()");
        piggyBank.OnPurchased();
    }

    static int AmountOf(BoosterType booster) => Data.Boosters.GetData(booster).Amount;
}
