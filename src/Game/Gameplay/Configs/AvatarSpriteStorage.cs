using Engine.Interface;

namespace Gameplay.Configs;

/// <summary>The profile's pictures, by the ids of the avatars, frames, badges and achievements that they show.</summary>
public sealed record AvatarSpriteStorage
{
    public AvatarSpriteItem[] AvatarIconItems { get; init; } = [];
    public Picture? FallbackAvatar { get; init; }
    public AvatarSpriteItem[] AvatarFrameItems { get; init; } = [];
    public BadgeSpriteItem[] BadgesIconItems { get; init; } = [];
    public AvatarSpriteItem[] AchievementsIconItems { get; init; } = [];

    /// <summary>Returns the avatar's picture, or the fallback for an unknown id.</summary>
    public Picture? GetIconSprite(string id) => Find(AvatarIconItems, id) ?? FallbackAvatar;

    public Picture? GetFrameSprite(string id) => Find(AvatarFrameItems, id);
    public Picture? GetAchievementSprite(string id) => Find(AchievementsIconItems, id);
    public Picture? GetBadgeUnlockedSprite(string id) => FindBadge(id)?.UnlockedSprite;
    public Picture? GetBadgeLockedSprite(string id) => FindBadge(id)?.LockedSprite;
    public string[] GetAllAvatarIds() => [.. AvatarIconItems.Select(item => item.ID)];

    // A free slot for a badge has an empty id.
    BadgeSpriteItem? FindBadge(string id) => id.Length == 0 ? null : Array.Find(BadgesIconItems, item => item.ID == id);

    static Picture? Find(AvatarSpriteItem[] items, string id) => Array.Find(items, item => item.ID == id)?.Sprite;
}

public sealed record AvatarSpriteItem(string ID, Picture? Sprite);

public sealed record BadgeSpriteItem(string ID, Picture? UnlockedSprite, Picture? LockedSprite);
