using DataStorage;
using Engine;
using Kesh.Infrastructure.Sequence;
using Services;

namespace Gameplay.Sequence.StartElement;

/// <summary>Gives the player a name and a bird, as soon as he has a profile.</summary>
public sealed class ProfileSetDefaultElement : InstantElement
{
    const int LowestNumber = 10_000, HighestNumber = 99_998;

    protected override void Run(Dictionary<string, object?> context)
    {
        var (config, profile) = (Data.Configs.Profile, Data.Meta.Profile);
        if (!config.Enabled || !ServiceLocator.ProfileDisplay.IsUnlocked)
            return;
        var bird = Array.Find(config.AvatarIconOptionDatas, static icon => icon.Available)?.ID ?? "";
        // Where no bird can be had, the name alone makes a profile: he must not get another one at each start.
        if (profile.Name.Value.Length > 0 && (profile.SelectedIconID.Value.Length > 0 || bird.Length == 0))
            return;
        ServiceLocator.ProfileAvatarUnlock.UnlockLevelAvatars();
        profile.Name.Value = $"User{Chance.Range(LowestNumber, HighestNumber + 1)}";
        profile.SelectedIconID.Value = bird;
    }
}
