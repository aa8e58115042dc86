using Kesh.Infrastructure.Tools.PlayerPrefsWrapper;

namespace DataStorage;

/// <summary>How the player appears. Icons, frames and badges are kept by name; "new" are those not yet looked at.</summary>
public sealed class ProfileMeta
{
    public PlayerPrefsString Name { get; } = new("Profile.Name", "");
    public PlayerPrefsListString UnlockedIcons { get; } = new("Profile.UnlockedIcons");
    public PlayerPrefsListString UnlockedFrames { get; } = new("Profile.UnlockedFrames");
    public PlayerPrefsListString NewIcons { get; } = new("Profile.NewIcons");
    public PlayerPrefsListString NewFrames { get; } = new("Profile.NewFrames");
    public PlayerPrefsString SelectedIconID { get; } = new("Profile.SelectedIconID", "");
    public PlayerPrefsString SelectedFrameID { get; } = new("Profile.SelectedFrameID", "");
    public PlayerPrefsListString UnlockedBadges { get; } = new("Profile.UnlockedBadges");
    public PlayerPrefsListString NewBadges { get; } = new("Profile.NewBadges");

    /// <summary>One for each place; an empty text for an empty place.</summary>
    public PlayerPrefsListString SelectedBadgesID { get; } = new("Profile.SelectedBadgesID", ["", "", ""]);
}
