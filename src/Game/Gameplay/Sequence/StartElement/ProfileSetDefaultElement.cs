using DataStorage;
using Engine;
using Kesh.Infrastructure.Sequence;
using Services;

namespace Gameplay.Sequence.StartElement;

/// <summary>
/// Unlocks the avatars that the player has earned by their level and purchases, and gives a new profile a name and an avatar.
/// </summary>
public sealed class ProfileSetDefaultElement : InstantElement
{
    const int FirstNumber = 10_000, NumberLimit = 99_999;

    protected override void Run(Dictionary<string, object?> context)
    {
        var (config, profile) = (Data.Configs.Profile, Data.Meta.Profile);
        if (!config.Enabled || !ServiceLocator.ProfileDisplay.IsUnlocked)
            return;
        ServiceLocator.ProfileAvatarUnlock.UnlockLevelAvatars();
        ServiceLocator.ProfileAvatarUnlock.UnlockNoAdsAvatars();
        var avatarId = Array.Find(config.AvatarIconOptionDatas, static icon => icon.Available)?.ID ?? "";
        // If no avatar is available, a name is enough. Otherwise the player would get a new name each time.
        if (profile.Name.Value.Length > 0 && (profile.SelectedIconID.Value.Length > 0 || avatarId.Length == 0))
            return;
        profile.Name.Value = $"User{Chance.Range(FirstNumber, NumberLimit)}";
        profile.SelectedIconID.Value = avatarId;
    }
}
