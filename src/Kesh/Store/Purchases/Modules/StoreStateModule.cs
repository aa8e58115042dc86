using Engine;
using Kesh.EngineExtensions;
using Kesh.Extensions;
using Kesh.Infrastructure.Tools;
using Kesh.Services;
using Kesh.Store.Purchases.PersistentStorage;

namespace Kesh.Store.Purchases.Modules;

/// <summary>Determines whether an item is for sale, and which item a placement shows.</summary>
public sealed class StoreStateModule
{
    const float RefreshSeconds = 1;

    readonly IPurchasesPersistentStorage _storage;
    readonly UpdateModule _updateModule;
    readonly ITimeProvider _timeProvider;
    readonly SellableItemData[] _items;
    readonly StoreConfigPlacementData[] _placements;

    /// <summary>The remaining time of timed offers, by product id.</summary>
    readonly Dictionary<string, TimeSpan> _accessTimes = [];

    /// <summary>The moments at which timed offers have begun, by product id.</summary>
    readonly Dictionary<string, PastTime> _beginnings = [];

    float _secondsToRefresh;

    public StoreStateModule(UpdateModule updateModule, ITimeProvider timeProvider, SellableItemData[] storeItems, StoreConfigPlacementData[] placements)
    {
        _updateModule = updateModule;
        _timeProvider = timeProvider;
        _items = storeItems;
        _placements = placements;
        _storage = updateModule.PersistentStorage;
        updateModule.OnUpdate += Update;
        // An item that becomes a timed offer later, or again, must not be over at once for players who have seen it before.
        foreach (var productId in _storage.FirstSeenTime.Keys.Where(id => !IsTimedOffer(id)).ToArray())
        {
            _storage.FirstSeenTime.Remove(productId);
            updateModule.SetStorageDirty();
        }
    }

    DateTime Now => _timeProvider.Now;

    public void DeInit() => _updateModule.OnUpdate -= Update;

    /// <summary>Returns the state of an item. For null, it is that of an item without a limit.</summary>
    public StoreCardStateData GetCardsState(SellableItemData? item)
    {
        if (item == null)
            return StoreCardStateData.Permanent;
        if (item.LimitedAvailabilitySettings.HasCooldown && _storage.CooldownHistory.TryGetValue(item.ProductId, out var cooldown))
        {
            var remaining = GetEnd(cooldown, item) - Now;
            if (remaining > TimeSpan.Zero)
                return new(StoreCardsState.Cooldown, remaining, GetAdsLeft(cooldown, item));
        }
        if (item.IsTimedOffer && _accessTimes.TryGetValue(item.ProductId, out var left))
            return new(left > TimeSpan.Zero ? StoreCardsState.Timed : StoreCardsState.Expired, left, 0);
        return StoreCardStateData.Permanent;
    }

    public void RecordPurchaseTime(string productId)
    {
        _storage.LastPurchaseTime[productId] = Now.Ticks;
        Refresh();
        _updateModule.SetStorageDirty();
    }

    /// <summary>Records that the player has seen a product's card, which starts the time of a timed offer.</summary>
    /// <param name="canRepeat">Whether seeing the card again restarts that time.</param>
    public void RecordCardSeen(string productId, bool canRepeat)
    {
        if (IsTimedOffer(productId) && (canRepeat || !_storage.FirstSeenTime.ContainsKey(productId)))
        {
            _storage.FirstSeenTime[productId] = Now.Ticks;
            _beginnings.Remove(productId);
            Refresh();
            _updateModule.SetStorageDirty();
        }
        // Hides the mark on the store's button. The next refresh shows it again if there is still something to claim.
        _storage.HasUpdates = false;
    }

    public void UpdatePlacements()
    {
        foreach (var placement in _placements)
            UpdatePlacement(placement);
    }

    public string GetSellableItemId(StoreConfigPlacementData placement) => placement.Steps[GetPlacementCycledStep(placement)].ItemId;

    /// <summary>
    /// The index of the placement's current step. After the last step, the steps repeat from the start of the loop.
    /// </summary>
    public int GetPlacementCycledStep(StoreConfigPlacementData placement)
    {
        _storage.PlacementHistory.TryGetValue(placement.PlacementId, out var item);
        return IndexUtils.GetLoopedIndex(Math.Max(item.StepIndex, 0), placement.Steps.Length, placement.LoopStartIndex);
    }

    /// <summary>
    /// Moves the placement to the step that is due. The time of that step begins now, so that the player sees it for its full
    /// duration.
    /// </summary>
    public void UpdatePlacement(StoreConfigPlacementData placement)
    {
        if (placement.Steps.Length <= 1 || TimeToStep() <= TimeSpan.Zero)
            return;
        var history = _storage.PlacementHistory;
        if (!history.TryGetValue(placement.PlacementId, out var progress))
            history[placement.PlacementId] = progress = new(0, Now.Ticks);
        var elapsed = Now - progress.LastUpdateTime.ToTime();
        while (TimeToStep() > TimeSpan.Zero && elapsed > TimeToStep())
        {
            elapsed -= TimeToStep();
            history[placement.PlacementId] = progress = new(progress.StepIndex + 1, Now.Ticks);
        }

        TimeSpan TimeToStep() => placement.Steps[GetPlacementCycledStep(placement)].TimeToStep;
    }

    void Update()
    {
        _secondsToRefresh -= Time.Delta;
        if (_secondsToRefresh > 0)
            return;
        _secondsToRefresh = RefreshSeconds;
        Refresh();
    }

    /// <summary>Updates the times of all items, and whether one with a cooldown can be claimed now.</summary>
    void Refresh()
    {
        var hasUpdates = false;
        _accessTimes.Clear();
        foreach (var item in _items)
        {
            if (item.IsTimedOffer && _storage.FirstSeenTime.ContainsKey(item.ProductId))
                UpdateAccessTime(item);
            if (!item.LimitedAvailabilitySettings.HasCooldown)
                continue;
            UpdateCooldownCard(item);
            hasUpdates |= GetCardsState(item) is { State: StoreCardsState.Permanent } or { State: StoreCardsState.Cooldown, AdsLeft: > 0 };
        }
        _storage.HasUpdates = hasUpdates;
    }

    void UpdateAccessTime(SellableItemData item)
    {
        var left = item.AccessTime - (Now - GetBeginning(item.ProductId));
        _accessTimes[item.ProductId] = left > TimeSpan.Zero ? left : TimeSpan.Zero;
    }

    /// <summary>Returns when the time of a timed offer has begun.</summary>
    DateTime GetBeginning(string productId)
    {
        if (!_beginnings.TryGetValue(productId, out var beginning))
            _beginnings[productId] = beginning = new();
        var stored = _storage.FirstSeenTime[productId].ToTime();
        var time = beginning.Correct(stored, Now);
        if (time != stored)
        {
            _storage.FirstSeenTime[productId] = time.Ticks;
            _updateModule.SetStorageDirty();
        }
        return time;
    }

    /// <summary>
    /// Updates an item's cooldown if the item was bought since the last refresh. A purchase starts a cooldown, in which the item can be
    /// bought again as often as <see cref="CooldownItem.AdsLeft"/> says. The card of a free item offers one purchase less, as it also counts
    /// the one that started the cooldown.
    /// </summary>
    void UpdateCooldownCard(SellableItemData item)
    {
        if (!_storage.LastPurchaseTime.ContainsKey(item.ProductId))
            return;
        var purchase = GetPastTime(_storage.LastPurchaseTime, item.ProductId).Ticks;
        if (!_storage.CooldownHistory.TryGetValue(item.ProductId, out var cooldown))
        {
            Start();
            return;
        }
        // After the clock was set back, GetPastTime replaces the time of the last purchase, which is already counted.
        var wasClockSetBack = purchase < cooldown.LastUpdateTime;
        var end = GetEnd(cooldown, item);
        var isAfterCooldown = purchase >= end.Ticks;
        var isNewDuringCooldown = purchase > cooldown.LastUpdateTime && Now < end;
        if (wasClockSetBack)
            Set(cooldown with { CooldownStartTime = Math.Min(cooldown.CooldownStartTime, purchase), LastUpdateTime = purchase });
        else if (isAfterCooldown)
            Start();
        else if (isNewDuringCooldown)
            Set(cooldown with { LastUpdateTime = purchase, AdsLeft = GetAdsLeft(cooldown, item) - 1 });

        void Start() => Set(new(CooldownStartTime: purchase, LastUpdateTime: purchase, item.LimitedAvailabilitySettings.AdsCountDuringCooldown));

        void Set(CooldownItem value)
        {
            _storage.CooldownHistory[item.ProductId] = value;
            _updateModule.SetStorageDirty();
        }
    }

    bool IsTimedOffer(string productId) => Array.Exists(_items, item => item.IsTimedOffer && item.ProductId == productId);

    static DateTime GetEnd(CooldownItem cooldown, SellableItemData item) =>
        cooldown.CooldownStartTime.ToTime() + item.LimitedAvailabilitySettings.CooldownTime;

    /// <summary>Returns the purchases left in a cooldown. The configuration may allow fewer than when it started.</summary>
    static int GetAdsLeft(CooldownItem cooldown, SellableItemData item) =>
        Math.Min(cooldown.AdsLeft, item.LimitedAvailabilitySettings.AdsCountDuringCooldown);

    /// <summary>Returns a stored time. One in the future comes from a wrong clock and is replaced by the current time.</summary>
    DateTime GetPastTime(IDictionary<string, long> times, string productId)
    {
        if (times[productId] > Now.Ticks)
        {
            times[productId] = Now.Ticks;
            _updateModule.SetStorageDirty();
        }
        return times[productId].ToTime();
    }
}
