using DataStorage;
using Engine;
using Gameplay.Configs;
using Kesh.Services;

namespace Services;

/// <summary>
/// Manages the player's hearts. A lost level costs one, and they come back over time. Hearts can be disabled, or infinite for a
/// while; <see cref="SpendHeart"/> takes one all the same.
/// </summary>
public sealed class HeartsService : IService
{
    const float CheckSeconds = 1;

    static Meta Meta => Data.Meta;
    static HeartConfig Config => Data.Configs.Heart;

    public void Init()
    {
        UpdateEnergy();
        ServiceLocator.Timer.Interval.AddListener(UpdateEnergy, CheckSeconds);
    }

    public void DeInit() => ServiceLocator.Timer.Interval.RemoveListener(UpdateEnergy);

    /// <summary>Returns whether hearts are enabled. If not, the player can play without any.</summary>
    public bool EnableHearts() => Config.EnableHearts;
    public bool EnoughHearts() => Meta.HeartsAmount.Value != 0;

    /// <summary>Returns whether losing a level now would cost the player a heart.</summary>
    public bool IsHeartAtStake() => EnableHearts() && EnoughHearts() && !IsInfinityHearts();

    /// <summary>Returns whether the player would have no heart for another try if they lost a level now.</summary>
    public bool IsOutOfHeartsAfterLoss() => EnableHearts() && !IsInfinityHearts() && Meta.HeartsAmount.Value <= 1;

    /// <summary>Returns whether lost hearts come back over time.</summary>
    public bool HeartsComeBack() => Config.RechargeHeartTimeMinutes > 0;

    public bool IsMaxHearts() => Meta.HeartsAmount.Value >= Config.MaxHeartsCount;
    public bool IsInfinityHearts() => InfinityHeartsTimeLeft() > TimeSpan.Zero;
    public TimeSpan InfinityHeartsTimeLeft() => Meta.InfiniteHearts.Left;

    /// <summary>Returns the time until the next heart comes back; negative if it is overdue.</summary>
    public TimeSpan TimeToNextUpdate() =>
        TimeSpan.FromMinutes(Config.RechargeHeartTimeMinutes) - Meta.LastHeartsAddTime.Elapsed();

    public void SpendHeart()
    {
        // With all hearts there was nothing to wait for. The time until the lost heart comes back starts now.
        if (IsMaxHearts())
            Meta.LastHeartsAddTime.Value = App.UtcNow;
        AddHearts(-1);
    }

    /// <summary>
    /// Adds hearts up to the maximum, or takes some if the value is negative. The player can have more, such as bought ones, which stay
    /// until they are spent.
    /// </summary>
    public void AddHearts(int value)
    {
        var before = Meta.HeartsAmount.Value;
        Meta.HeartsAmount.Value = Math.Clamp(before + value, 0, Math.Max(before, Config.MaxHeartsCount));
    }

    /// <summary>Adds a heart, and restarts the time until the next one. The game itself doesn't use this.</summary>
    public void RechargeOneHeart()
    {
        AddHearts(1);
        Meta.LastHeartsAddTime.Value = App.UtcNow;
    }

    /// <summary>Starts or extends a time with infinite hearts. It also fills up the player's normal hearts.</summary>
    public void AddInfinityHeartsDuration(TimeSpan duration)
    {
        Meta.InfiniteHearts.Left += duration;
        if (!IsMaxHearts())
            Meta.HeartsAmount.Value = Config.MaxHeartsCount;
    }

    /// <summary>
    /// Adds the hearts that have come back since the last call. The time that has already passed for the next one is kept.
    /// </summary>
    void UpdateEnergy()
    {
        if (IsMaxHearts() || !HeartsComeBack())
            return;
        var periods = MathF.Floor((float)Meta.LastHeartsAddTime.Elapsed().TotalMinutes / Config.RechargeHeartTimeMinutes);
        var gained = (int)MathF.Min(periods, Config.MaxHeartsCount - Meta.HeartsAmount.Value);
        if (gained < 1)
            return;
        AddHearts(gained);
        Meta.LastHeartsAddTime.Value = IsMaxHearts()
            ? App.UtcNow
            : Meta.LastHeartsAddTime.Value.AddMinutes(gained * Config.RechargeHeartTimeMinutes);
    }
}
