using Engine;
using Engine.Tasks;
using Kesh.Services;
using Kesh.Store.Purchases;
using Pelko.Save;

namespace PelkoPiggyBank;

/// <summary>
/// Collects gold for each won level, up to a limit. From a certain amount on, the player can break the piggy bank: a purchase
/// that pays out all of its content.
/// </summary>
public sealed class PiggyBankService(
    PiggyBankConfig config, ISaveService saveService, PurchaseService purchases, IPlayerStorage storage, IPiggyBankAnalytics analytics) : IService, IDisposable
{
    const string SAVE_KEY = "PIGGY_BANK_DATA";

    PiggyBankData _data;
    Completion<(PurchaseInfo, PiggyBankPurchasedReward)>? _purchaseCompletion;
    bool _isDisposed;

    public event Action<PiggyBankChangeArgs>? ProgressChanged;

    /// <summary>Raised when there is enough gold to break the piggy bank, and again when it is full.</summary>
    public event Action? GoalAchieved;

    public event Action<bool>? StateChanged;
    public event Action<bool>? NotificationStateChanged;
    public event Action<PiggyBankPurchasedReward>? Rewarded;

    public PiggyBankConfig Config => config;
    public int AccumulatedReward => _data.CurrentReward;
    public bool IsMinimumAchieved => AccumulatedReward >= config.CurrentInterval.Min;
    public bool IsMaximumAchieved => AccumulatedReward >= config.CurrentInterval.Max;

    /// <summary>Whether the piggy bank has reached a goal and the player hasn't looked at it since.</summary>
    public bool HasNotification => !_data.WasSeenInThisCycle && (IsMinimumAchieved || IsMaximumAchieved);

    public bool AllowAutoSave { get; set; } = true;
    public bool IsInitialized { get; private set; }

    public void Init() => Load().Forget();
    public void DeInit() => Dispose();

    public void Dispose()
    {
        if (_isDisposed)
            return;
        _isDisposed = true;
        // The view models remove their handlers of the other events themselves.
        (ProgressChanged, GoalAchieved, NotificationStateChanged) = (null, null, null);
        _purchaseCompletion?.TrySetCanceled();
        _purchaseCompletion = null;
    }

    public PiggyBankState GetState() => IsMaximumAchieved ? PiggyBankState.Full : IsMinimumAchieved ? PiggyBankState.SemiFull : PiggyBankState.Empty;

    /// <summary>The filled share of the piggy bank. It is more than 1 if the limit was lowered below what the player has.</summary>
    public float GetPercentComplete() => (float)AccumulatedReward / config.CurrentInterval.Max;

    /// <summary>Adds what a level with this reward brings, and returns the amount that still fitted in.</summary>
    public int AddReward(int referenceReward)
    {
        var delta = GetReward(referenceReward);
        Log.Info($"[PIGGY_BANK]: Try to add reward: {delta}, ref.reward: {referenceReward}");
        return ChangeTo(AccumulatedReward + delta);
    }

    public void ForceSetRewardValue(int value) => ChangeTo(value);

    public void ResetReward()
    {
        var before = AccumulatedReward;
        _data = default;
        // The amount that was removed is reported as a positive number.
        ProgressChanged?.Invoke(new(Delta: before, CurrentReward: 0));
        NotificationStateChanged?.Invoke(HasNotification);
        Save();
    }

    public void DisableNotification()
    {
        if (!HasNotification)
            return;
        _data = _data with { WasSeenInThisCycle = true };
        NotificationStateChanged?.Invoke(false);
        Save();
    }

    public void ResetNotification()
    {
        _data = _data with { WasSeenInThisCycle = false };
        NotificationStateChanged?.Invoke(HasNotification);
        Save();
    }

    public void SetState(bool enabled)
    {
        if (config.Enabled == enabled)
            return;
        config.Enabled = enabled;
        StateChanged?.Invoke(enabled);
    }

    /// <summary>
    /// Buys the content of the piggy bank and returns the store's answer. It is cancelled if the purchase can't start.
    /// </summary>
    public async Task<(bool IsCanceled, (PurchaseInfo Info, PiggyBankPurchasedReward Reward) Result)> Purchase()
    {
        if (!IsMinimumAchieved)
            return (false, (PurchaseInfo.Failure, PiggyBankPurchasedReward.Failure));
        // A purchase with a deferred payment will already pay out this gold.
        if (purchases.PersistentStorage.AwaitingPurchases.Any(entry => entry.ProductId == config.ProductID && entry.Status == AwaitingPurchaseStatus.Deferred))
            return (false, (new(PurchaseResult.Deferred), PiggyBankPurchasedReward.Failure));
        if (_purchaseCompletion is not { } completion)
        {
            _purchaseCompletion = completion = new();
            if (!purchases.PurchaseProduct(config.ProductID, OnAnswered))
            {
                // Callers get the answer in a later frame, as they do from the store.
                await Wait.Frame();
                completion.TrySetCanceled();
                _purchaseCompletion = null;
            }
        }
        try
        {
            return (false, await completion.Task);
        }
        catch (OperationCanceledException)
        {
            return (true, default);
        }
    }

    /// <summary>
    /// Returns the store's answer to the callers of <see cref="Purchase"/>. After a successful purchase, <see cref="OnPurchased"/> does
    /// that.
    /// </summary>
    void OnAnswered(PurchaseResult result)
    {
        Log.Info($"[PIGGY_BANK]: PurchaseCallback({result})");
        if (result != PurchaseResult.Complete)
            FinishPurchase(result, PiggyBankPurchasedReward.Failure);
    }

    /// <summary>Pays a completed purchase, which may also be one from before a restart of the game.</summary>
    public void OnPurchased() => FinishPurchase(PurchaseResult.Complete, Pay());

    /// <summary>Returns the result to the callers of <see cref="Purchase"/>, if there are any.</summary>
    void FinishPurchase(PurchaseResult result, PiggyBankPurchasedReward reward)
    {
        _purchaseCompletion?.TrySetResult((new(result), reward));
        _purchaseCompletion = null;
    }

    /// <summary>Pays out the content, or the minimum for a break if there is less, and empties the piggy bank.</summary>
    PiggyBankPurchasedReward Pay()
    {
        var amount = Math.Max(AccumulatedReward, config.CurrentInterval.Min);
        analytics.SendSoftIncome(amount, storage.GoldAmount, Constants.Source.PURCHASE);
        analytics.SendOutcome(amount, AccumulatedReward, Constants.Source.PURCHASE);
        storage.GoldAmount += amount;
        ResetReward();
        var reward = PiggyBankPurchasedReward.CreateSuccess(amount);
        Rewarded?.Invoke(reward);
        return reward;
    }

    int GetReward(int referenceReward)
    {
        var reward = config.UseMultiplier ? config.RewardValue * referenceReward : config.RewardValue;
        return (int)Math.Round((double)reward, MidpointRounding.ToEven);
    }

    int ChangeTo(int amount)
    {
        var (hadMinimum, hadMaximum) = (IsMinimumAchieved, IsMaximumAchieved);
        // Players keep what they have collected even if the limit was lowered.
        var limit = Math.Max(config.CurrentInterval.Max, AccumulatedReward);
        var delta = Math.Clamp(amount, 0, limit) - AccumulatedReward;
        _data = _data with { CurrentReward = AccumulatedReward + delta };
        ProgressChanged?.Invoke(new(delta, AccumulatedReward));
        if (!hadMinimum && IsMinimumAchieved || !hadMaximum && IsMaximumAchieved)
        {
            GoalAchieved?.Invoke();
            _data = _data with { WasSeenInThisCycle = false };
            NotificationStateChanged?.Invoke(HasNotification);
        }
        Save();
        Log.Info($"[PIGGY_BANK]: {delta switch { 0 => "Nothing to add", > 0 => "Added", _ => "Removed" }} reward: {delta}");
        return delta;
    }

    void Save()
    {
        if (AllowAutoSave)
            saveService.SaveDTOAsync(SAVE_KEY, _data).Forget();
    }

    async Task Load()
    {
        _data = await saveService.LoadAsync<PiggyBankData>(SAVE_KEY) ?? default;
        IsInitialized = true;
    }
}

public static class PiggyBankExtensions
{
    /// <inheritdoc cref="PiggyBankService.AddReward"/>
    public static int AddRewardIfEnabled(this PiggyBankService? piggyBank, int referenceReward)
    {
        if (piggyBank is { Config.Enabled: true })
            return piggyBank.AddReward(referenceReward);
        Log.Warning($"[PIGGY_BANK]: Can't add reward: {referenceReward}. Disabled!");
        return 0;
    }
}
