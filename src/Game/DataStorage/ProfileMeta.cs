using Kesh.Infrastructure.Tools.PlayerPrefsWrapper;

namespace DataStorage;

/// <summary>
/// Stores the player's name, icon, frame and badges. Icons, frames and badges are stored by name; "new" ones haven't been looked
/// at yet.
/// </summary>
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

    /// <summary>The badge in each slot of the profile; an empty string for an empty slot.</summary>
    public PlayerPrefsListString SelectedBadgesID { get; } = new("Profile.SelectedBadgesID", ["", "", ""]);
}
