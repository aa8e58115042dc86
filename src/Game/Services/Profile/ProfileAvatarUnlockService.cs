using DataStorage;
using Gameplay.Configs;
using Infrastructure.Purchase;
using Kesh.Infrastructure.Tools.PlayerPrefsWrapper;
using Kesh.Services;

namespace Services.Profile;

/// <summary>
/// Gives the player birds, frames and badges for the profile. It keeps nothing itself, so that a purchase can be finished
/// before there is a scene.
/// </summary>
public sealed class ProfileAvatarUnlockService : IService
{
    static ProfileConfig Config => Data.Configs.Profile;
    static ProfileMeta Profile => Data.Meta.Profile;
    static int Level => Data.Meta.CurrentLevel.Value;
    static ProfileDisplayService? Display => LocalServiceContainer.Get<ProfileDisplayService>();

    /// <summary>Gives all that the player has earned by their level or by wins in a row.</summary>
    public void UnlockLevelAvatars()
    {
        // What a player begins with is no news.
        var isNew = Profile.UnlockedIcons.Value.Count > 0 || Profile.UnlockedFrames.Value.Count > 0;
        foreach (var icon in Config.AvatarIconOptionDatas.Where(IsEarned))
            UnlockIcon(icon.ID, isNew);
        foreach (var frame in Config.AvatarFrameOptionDatas.Where(IsEarned))
            UnlockFrame(frame.ID, isNew);
        foreach (var badge in Config.BadgeOptionData.Where(IsEarned))
            UnlockBadge(badge.ID, isNew: true);
    }

    /// <summary>Gives the birds that come with the removal of advertisements to whoever has bought that, also before it brought any.</summary>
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

    /// <summary>Gives all that is won in this event.</summary>
    public void UnlockEventAvatars(string eventId)
    {
        foreach (var icon in Config.AvatarIconOptionDatas.Where(icon => icon.UnlockEventID == eventId))
            UnlockIcon(icon.ID, isNew: true);
        foreach (var frame in Config.AvatarFrameOptionDatas.Where(frame => frame.UnlockEventID == eventId))
            UnlockFrame(frame.ID, isNew: true);
        foreach (var badge in Config.BadgeOptionData.Where(badge => badge.UnlockEventID == eventId))
            UnlockBadge(badge.ID, isNew: true);
    }

    // These ask for no level or event. The id must exist.

    public void UnlockAvatarIcon(string id) => UnlockIcon(Known("Icon", id, Config.AvatarIconOptionDatas.Select(static icon => icon.ID)), isNew: true);
    public void UnlockAvatarFrame(string id) => UnlockFrame(Known("Frame", id, Config.AvatarFrameOptionDatas.Select(static frame => frame.ID)), isNew: true);
    public void UnlockBadge(string id) => UnlockBadge(Known("Badge", id, Config.BadgeOptionData.Select(static badge => badge.ID)), isNew: true);

    static bool IsEarned(AvatarOptionData option) =>
        !option.UnlockInOffer && string.IsNullOrEmpty(option.UnlockEventID) && Level >= option.UnlockLevel;

    static bool IsEarned(BadgesOptionData badge) =>
        !badge.UnlockInOffer && string.IsNullOrEmpty(badge.UnlockEventID)
        && (badge.UnlockLevel > 0 && Level >= badge.UnlockLevel
            || badge.WinStreak > 0 && Data.Meta.ProfileStatistics.WinStreak.Value >= badge.WinStreak);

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

    static string Known(string kind, string id, IEnumerable<string> ids) => ids.Contains(id) ? id : throw new ArgumentException($"{kind} not found {id}");

    /// <summary>False when the player has it already.</summary>
    static bool Unlock(string id, bool isNew, PlayerPrefsListString unlocked, PlayerPrefsListString news)
    {
        if (unlocked.Value.Contains(id))
            return false;
        if (isNew)
            news.Add(id);
        unlocked.Add(id);
        return true;
    }
}
