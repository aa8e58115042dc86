using DataStorage;
using Gameplay.Configs;
using Infrastructure.Purchase;
using Kesh.Infrastructure.Tools.PlayerPrefsWrapper;
using Kesh.Services;

namespace Services.Profile;

/// <summary>
/// Unlocks birds, frames and badges for the profile. It has no state of its own, so that a purchase can be completed before a
/// scene is loaded.
/// </summary>
public sealed class ProfileAvatarUnlockService : IService
{
    static ProfileConfig Config => Data.Configs.Profile;
    static ProfileMeta Profile => Data.Meta.Profile;
    static int Level => Data.Meta.CurrentLevel.Value;
    static ProfileDisplayService? Display => LocalServiceContainer.Get<ProfileDisplayService>();

    /// <summary>Unlocks everything that the player has earned by their level or by a win streak.</summary>
    public void UnlockLevelAvatars()
    {
        // The items that a new player starts with aren't marked as new.
        var isNew = Profile.UnlockedIcons.Value.Count > 0 || Profile.UnlockedFrames.Value.Count > 0;
        foreach (var icon in Config.AvatarIconOptionDatas.Where(IsEarned))
            UnlockIcon(icon.ID, isNew);
        foreach (var frame in Config.AvatarFrameOptionDatas.Where(IsEarned))
            UnlockFrame(frame.ID, isNew);
        foreach (var badge in Config.BadgeOptionData.Where(IsEarned))
            UnlockBadge(badge.ID, isNew: true);
    }

    /// <summary>
    /// Unlocks the birds that come with the removal of advertisements, also for players who bought that before it included any.
    /// </summary>
    public void UnlockNoAdsAvatars()
    {
        if (!ServiceLocator.PelkoKit.IsPremium())
            return;
        var packs = Data.Configs.Purchase.Purchases.Products.Select(static product => RewardPackParser.Parse(product.ProductId, product.Rewards));
        var rewards = packs.Where(static pack => pack.GetRewardByType(RewardType.NoAds) != null).SelectMany(static pack => pack.Rewards);
        string?[] birds = [.. rewards.Where(static reward => reward.Type == RewardType.ProfileAvatar).Select(static reward => reward.Id)];
        foreach (var icon in Config.AvatarIconOptionDatas.Where(icon => birds.Contains(icon.ID)))
            UnlockIcon(icon.ID, isNew: true);
    }

    /// <summary>Unlocks everything that can be won in the event.</summary>
    public void UnlockEventAvatars(string eventId)
    {
        foreach (var icon in Config.AvatarIconOptionDatas.Where(icon => icon.UnlockEventID == eventId))
            UnlockIcon(icon.ID, isNew: true);
        foreach (var frame in Config.AvatarFrameOptionDatas.Where(frame => frame.UnlockEventID == eventId))
            UnlockFrame(frame.ID, isNew: true);
        foreach (var badge in Config.BadgeOptionData.Where(badge => badge.UnlockEventID == eventId))
            UnlockBadge(badge.ID, isNew: true);
    }

    // These unlock an item regardless of levels and events. They throw an exception if the id doesn't exist.

    public void UnlockAvatarIcon(string id) => UnlockIcon(EnsureExists("Icon", id, Config.AvatarIconOptionDatas.Select(static icon => icon.ID)), isNew: true);
    public void UnlockAvatarFrame(string id) => UnlockFrame(EnsureExists("Frame", id, Config.AvatarFrameOptionDatas.Select(static frame => frame.ID)), isNew: true);
    public void UnlockBadge(string id) => UnlockBadge(EnsureExists("Badge", id, Config.BadgeOptionData.Select(static badge => badge.ID)), isNew: true);

    static bool IsEarned(AvatarOptionData option) =>
        !option.UnlockInOffer && string.IsNullOrEmpty(option.UnlockEventID) && Level >= option.UnlockLevel;

    static bool IsEarned(BadgesOptionData badge) =>
        !badge.UnlockInOffer && string.IsNullOrEmpty(badge.UnlockEventID)
        && (badge.UnlockLevel > 0 && Level >= badge.UnlockLevel
            || badge.WinStreak > 0 && Data.Meta.ProfileStatistics.BestWinStreak.Value >= badge.WinStreak);

    static void UnlockIcon(string id, bool isNew)
    {
        if (Unlock(id, isNew, Profile.UnlockedIcons, Profile.NewIcons))
            Display?.OnIconUnlocked(id, isNew);
    }

    static void UnlockFrame(string id, bool isNew)
    {
        if (Unlock(id, isNew, Profile.UnlockedFrames, Profile.NewFrames))
            Display?.OnFrameUnlocked(id, isNew);
    }

    static void UnlockBadge(string id, bool isNew) => Unlock(id, isNew, Profile.UnlockedBadges, Profile.NewBadges);

    static string EnsureExists(string kind, string id, IEnumerable<string> ids) => ids.Contains(id) ? id : throw new ArgumentException($"{kind} not found {id}");

    /// <summary>Returns false if the item was already unlocked.</summary>
    static bool Unlock(string id, bool isNew, PlayerPrefsListString unlocked, PlayerPrefsListString newIds)
    {
        if (unlocked.Value.Contains(id))
            return false;
        if (isNew)
            newIds.Add(id);
        unlocked.Add(id);
        return true;
    }
}
