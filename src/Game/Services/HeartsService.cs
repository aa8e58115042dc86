using DataStorage;
using Engine;
using Gameplay.Configs;
using Kesh.Services;

namespace Services;

/// <summary>
/// The player's hearts: a lost level costs one. They can be switched off, and for a while they can be without end; who
/// takes one asks for that first.
/// </summary>
public sealed class HeartsService : IService
{
    static Meta Meta => Data.Meta;
    static HeartConfig Config => Data.Configs.Heart;

    public void Init() { }
    public void DeInit() { }

    public bool EnableHearts() => Config.EnableHearts;
    public bool EnoughHearts() => Meta.HeartsAmount.Value != 0;
    public bool IsMaxHearts() => Meta.HeartsAmount.Value >= Config.MaxHeartsCount;
    public bool IsInfinityHearts() => Meta.InfiniteHeartsExpireDate.Value > App.Now;

    public TimeSpan InfinityHeartsTimeLeft() =>
        IsInfinityHearts() ? Meta.InfiniteHeartsExpireDate.Value - App.Now : TimeSpan.Zero;

    /// <summary>Until the next heart comes back; below zero when it should have been there already.</summary>
    public TimeSpan TimeToNextUpdate() =>
        TimeSpan.FromMinutes(Config.RechargeHeartTimeMinutes) - (App.Now - Meta.LastHeartsAddTime.Value);

    public void SpendHeart()
    {
        // The first heart to come back takes its whole time.
        if (IsMaxHearts())
            Meta.LastHeartsAddTime.Value = App.Now;
        Meta.HeartsAmount.Value = Math.Clamp(Meta.HeartsAmount.Value - 1, 0, Config.MaxHeartsCount);
    }
}
