using DataStorage;
using Engine;
using Gameplay.Configs;
using Kesh.Services;

namespace Services;

/// <summary>
/// The player's hearts: a lost level costs one, and they come back with time. They can be switched off, and for a while they
/// can be without end: whoever takes one must check that first.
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

    public bool EnableHearts() => Config.EnableHearts;
    public bool EnoughHearts() => Meta.HeartsAmount.Value != 0;
    public bool IsMaxHearts() => Meta.HeartsAmount.Value >= Config.MaxHeartsCount;
    public bool IsInfinityHearts() => InfinityHeartsTimeLeft() > TimeSpan.Zero;
    public TimeSpan InfinityHeartsTimeLeft() => Meta.InfiniteHearts.Left;

    /// <summary>Until the next heart comes back; below zero when it should have been there already.</summary>
    public TimeSpan TimeToNextUpdate() =>
        TimeSpan.FromMinutes(Config.RechargeHeartTimeMinutes) - Meta.LastHeartsAddTime.Elapsed();

    public void SpendHeart()
    {
        // The first heart to come back takes its whole time.
        if (IsMaxHearts())
            Meta.LastHeartsAddTime.Value = App.UtcNow;
        AddHearts(-1);
    }

    public void AddHearts(int value) => Meta.HeartsAmount.Value = Math.Clamp(Meta.HeartsAmount.Value + value, 0, Config.MaxHeartsCount);

    /// <summary>Gives one, and the next one takes its whole time.</summary>
    public void RechargeOneHeart()
    {
        AddHearts(1);
        Meta.LastHeartsAddTime.Value = App.UtcNow;
    }

    /// <summary>Gives hearts without end, or prolongs their time. When that is over, the player has as many as there can be.</summary>
    public void AddInfinityHeartsDuration(TimeSpan duration)
    {
        Meta.InfiniteHearts.Left += duration;
        if (!IsMaxHearts())
            Meta.HeartsAmount.Value = Config.MaxHeartsCount;
    }

    /// <summary>Gives the hearts that have come back since the last time. What has passed of the next one's time still counts.</summary>
    void UpdateEnergy()
    {
        if (IsMaxHearts() || Config.RechargeHeartTimeMinutes <= 0)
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
