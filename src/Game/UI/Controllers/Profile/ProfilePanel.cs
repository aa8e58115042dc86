using DataStorage;
using Engine.Interface;
using Kesh.Services.Ui;
using Look;
using Services;
using Services.Profile;

namespace UI.Controllers.Profile;

/// <summary>The player's bird on the home screen. A click opens the profile, and a dot announces new items there.</summary>
public sealed class ProfilePanel : UiComponent, ISubpanelController
{
    readonly Portrait _openProfileButton = new();

    public ProfilePanel() => Add(_openProfileButton);

    public event Action? OnClick;

    static ProfileMeta Profile => Data.Meta.Profile;
    static ProfileDisplayService Display => ServiceLocator.ProfileDisplay;

    /// <summary>Whether the profile is enabled and the player has unlocked it.</summary>
    public static bool IsOpen => Data.Configs.Profile.Enabled && Display.IsUnlocked;

    public void Init()
    {
        Active = IsOpen;
        if (!IsOpen)
            return;
        _openProfileButton.Clicked += ShowProfile;
        Profile.SelectedIconID.OnChanged += OnIconUpdated;
        Profile.SelectedFrameID.OnChanged += OnFrameUpdated;
        Profile.NewIcons.OnChanged += UpdateProfilePanelBadge;
        Profile.NewFrames.OnChanged += UpdateProfilePanelBadge;
        Profile.NewBadges.OnChanged += UpdateProfilePanelBadge;
        ShowBird();
        UpdateProfilePanelBadge(Profile.NewBadges.Value);
    }

    public void DeInit()
    {
        _openProfileButton.Clicked -= ShowProfile;
        Profile.SelectedIconID.OnChanged -= OnIconUpdated;
        Profile.SelectedFrameID.OnChanged -= OnFrameUpdated;
        Profile.NewIcons.OnChanged -= UpdateProfilePanelBadge;
        Profile.NewFrames.OnChanged -= UpdateProfilePanelBadge;
        Profile.NewBadges.OnChanged -= UpdateProfilePanelBadge;
    }

    /// <summary>Does nothing: the panel is as visible as the home screen.</summary>
    public void SetVisible(bool visible) { }

    public void ShowProfile()
    {
        OnClick?.Invoke();
        ServiceLocator.UI.Show(ScreenNames.ProfilePopup);
    }

    void OnIconUpdated(string id) => ShowBird();
    void OnFrameUpdated(string id) => ShowBird();

    void ShowBird() => (_openProfileButton.Bird.Picture, _openProfileButton.Frame.Picture) = (Display.SelectedAvatarIcon, Display.SelectedAvatarFrame);

    /// <summary>Shows or hides the dot that announces new icons, frames and badges.</summary>
    void UpdateProfilePanelBadge(IReadOnlyList<string> _) =>
        _openProfileButton.Alert.Active = ProfileDisplayService.HasNewAvatars || ProfileDisplayService.HasNewBadges;
}
