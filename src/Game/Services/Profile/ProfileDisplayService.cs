using DataStorage;
using Engine.Interface;
using Gameplay.Configs;
using Kesh.Infrastructure.Tools.PlayerPrefsWrapper;
using Kesh.Services;

namespace Services.Profile;

/// <summary>
/// Provides the birds and frames of the player's profile: which exist, which are unlocked and which are chosen.
/// </summary>
public sealed class ProfileDisplayService : IService
{
    static ProfileConfig Config => Data.Configs.Profile;
    static ProfileMeta Profile => Data.Meta.Profile;

    public List<AvatarSelectionDisplayData> AvatarIconDisplayDatas { get; } = [];
    public List<AvatarSelectionDisplayData> AvatarFrameDisplayDatas { get; } = [];

    public Picture? SelectedAvatarIcon => Config.AvatarSpriteStorage.GetIconSprite(Profile.SelectedIconID.Value);

    /// <summary>The frame around the bird; null if the player has none, or if frames are disabled.</summary>
    public Picture? SelectedAvatarFrame => Config.FramesEnabled ? Config.AvatarSpriteStorage.GetFrameSprite(Profile.SelectedFrameID.Value) : null;

    /// <summary>Whether there are new birds or frames to choose from.</summary>
    public static bool HasNewAvatars => Profile.NewIcons.Value.Count > 0 || Config.FramesEnabled && Profile.NewFrames.Value.Count > 0;

    public static bool HasNewBadges => Config.BadgesEnabled && Profile.NewBadges.Value.Count > 0;

    /// <summary>Whether the player's level is high enough for the profile.</summary>
    public bool IsUnlocked => Data.Meta.CurrentLevel.Value >= Config.UnlockLevel;

    public void Init()
    {
        if (!Config.Enabled)
            return;
        Profile.SelectedIconID.OnChanged += OnAvatarIconUpdated;
        Profile.SelectedFrameID.OnChanged += OnAvatarFrameUpdated;
        Fill(AvatarIconDisplayDatas, Config.AvatarIconOptionDatas, Config.AvatarSpriteStorage.GetIconSprite,
            Profile.UnlockedIcons, Profile.NewIcons, Profile.SelectedIconID);
        Fill(AvatarFrameDisplayDatas, Config.AvatarFrameOptionDatas, Config.AvatarSpriteStorage.GetFrameSprite,
            Profile.UnlockedFrames, Profile.NewFrames, Profile.SelectedFrameID);
    }

    public void DeInit()
    {
        Profile.SelectedIconID.OnChanged -= OnAvatarIconUpdated;
        Profile.SelectedFrameID.OnChanged -= OnAvatarFrameUpdated;
    }

    public void OnIconUnlocked(string id, bool isNew) => Unlock(AvatarIconDisplayDatas, id, isNew);
    public void OnFrameUnlocked(string id, bool isNew) => Unlock(AvatarFrameDisplayDatas, id, isNew);

    static void Fill(
        List<AvatarSelectionDisplayData> list, AvatarOptionData[] options, Func<string, Picture?> spriteOf,
        PlayerPrefsListString unlocked, PlayerPrefsListString newIds, PlayerPrefsString selected)
    {
        foreach (var option in options.Where(static option => option.Available))
        {
            var (lockType, lockParam) = unlocked.Value.Contains(option.ID) ? (AvatarLockType.None, "") : LockOf(option);
            list.Add(new()
            {
                ID = option.ID,
                Sprite = spriteOf(option.ID),
                LockType = lockType,
                LockParam = lockParam,
                IsNew = newIds.Value.Contains(option.ID),
                IsSelected = selected.Value == option.ID,
            });
        }
    }

    static (AvatarLockType Type, string Param) LockOf(AvatarOptionData option) => option switch
    {
        { UnlockInOffer: true } => (AvatarLockType.Offer, ""),
        { UnlockEventID: { Length: > 0 } eventId } => (AvatarLockType.Event, eventId),
        { UnlockLevel: > 0 } => (AvatarLockType.Level, $"{option.UnlockLevel}"),
        _ => (AvatarLockType.None, ""),
    };

    static void Unlock(List<AvatarSelectionDisplayData> list, string id, bool isNew)
    {
        if (list.Find(data => data.ID == id) is { } unlocked)
            (unlocked.LockType, unlocked.IsNew) = (AvatarLockType.None, isNew);
    }

    void OnAvatarIconUpdated(string id) => Select(AvatarIconDisplayDatas, id);
    void OnAvatarFrameUpdated(string id) => Select(AvatarFrameDisplayDatas, id);

    static void Select(List<AvatarSelectionDisplayData> list, string id) => list.ForEach(data => data.IsSelected = data.ID == id);
}
