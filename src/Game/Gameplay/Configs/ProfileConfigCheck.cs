using Engine.Interface;

namespace Gameplay.Configs;

/// <summary>Finds ids in the profile's lists that are empty, duplicated or without a picture.</summary>
sealed class ProfileConfigCheck
{
    readonly List<string> _faults = [];

    public ProfileConfigCheck(ProfileConfig config)
    {
        var sprites = config.AvatarSpriteStorage;
        CheckIds(config.AvatarIconOptionDatas.Select(icon => icon.ID), "icons", "icon sprite list has no sprite", sprites.GetIconSprite);
        CheckIds(config.AvatarFrameOptionDatas.Select(frame => frame.ID), "frames", "frame sprite list has no sprite", sprites.GetFrameSprite);
        CheckIds(config.BadgeOptionData.Select(badge => badge.ID), "badges", "badge sprite list has no first or second sprite",
            id => sprites.GetBadgeLockedSprite(id) is null ? null : sprites.GetBadgeUnlockedSprite(id));
        CheckAchievements(config.AchievementsOptionData, sprites);
    }

    public IReadOnlyCollection<string> Faults => _faults;

    void CheckIds(IEnumerable<string> ids, string list, string missingSprite, Func<string, Picture?> findSprite)
    {
        var seen = new List<string>();
        foreach (var id in ids)
            TryAdd(id, list, seen);
        CheckSprites(seen, missingSprite, findSprite);
    }

    void CheckAchievements(AchievementsOptionData[] achievements, AvatarSpriteStorage sprites)
    {
        var seen = new List<string>();
        var types = new HashSet<AchievementType>();
        foreach (var achievement in achievements)
            if (TryAdd(achievement.ID, "achievements", seen) && !types.Add(achievement.Type))
                _faults.Add($"Profile achievements list has duplicated achievement types {achievement.Type}");
        CheckSprites(seen, "achievement sprite list has no sprite", sprites.GetAchievementSprite);
    }

    /// <summary>Adds an id to those seen. If it is empty or was already there, it adds a fault and returns false.</summary>
    bool TryAdd(string id, string list, List<string> seen)
    {
        if (id.Length == 0)
            _faults.Add($"Profile {list} list has icon with empty id");
        else if (seen.Contains(id))
            _faults.Add($"Profile {list} list has duplicated icon id {id}");
        else
        {
            seen.Add(id);
            return true;
        }
        return false;
    }

    /// <param name="missingSprite">The fault of an id without a sprite, such as "frame sprite list has no sprite".</param>
    void CheckSprites(IEnumerable<string> ids, string missingSprite, Func<string, Picture?> findSprite)
    {
        foreach (var id in ids.Where(id => findSprite(id) is null))
            _faults.Add($"Profile {missingSprite} for id {id}");
    }
}
