using DataStorage;
using Engine;
using Kesh.Infrastructure.Sequence;
using Services;

namespace Gameplay.Sequence.StartElement;

/// <summary>Gives the player what their level and their purchases have brought for the profile; at first a name and a bird.</summary>
public sealed class ProfileSetDefaultElement : InstantElement
{
    const int LowestNumber = 10_000, HighestNumber = 99_998;

    protected override void Run(Dictionary<string, object?> context)
    {
        var (config, profile) = (Data.Configs.Profile, Data.Meta.Profile);
        if (!config.Enabled || !ServiceLocator.ProfileDisplay.IsUnlocked)
            return;
        ServiceLocator.ProfileAvatarUnlock.UnlockLevelAvatars();
        ServiceLocator.ProfileAvatarUnlock.UnlockNoAdsAvatars();
        var bird = Array.Find(config.AvatarIconOptionDatas, static icon => icon.Available)?.ID ?? "";
        // Where no bird can be had, the name alone makes a profile: it must not change at each start.
        if (profile.Name.Value.Length > 0 && (profile.SelectedIconID.Value.Length > 0 || bird.Length == 0))
            return;
        profile.Name.Value = $"User{Chance.Range(LowestNumber, HighestNumber + 1)}";
        profile.SelectedIconID.Value = bird;
    }
}
