using DataStorage;
using Engine;
using Engine.Assets;
using Engine.Interface;
using Engine.Tasks;
using Gameplay.Configs;
using Kesh.Extensions;
using Kesh.Services.Ui;
using Services;
using Services.Profile;

namespace UI.Controllers.Profile;

/// <summary>
/// The player's profile. The bird, the name and the badges can be changed; the level, the statistics and the achievements can't.
/// </summary>
[Template(ScreenNames.ProfilePopup)]
public sealed partial class ProfilePopupController : BaseScreen
{
    const float ErrorSeconds = 2;

    readonly List<ProfileBadgeItem> _badgeItems = [];
    CancellationTokenSource? _showNameInputErrorAlertRoutine;

    /// <summary>True after a name was refused, until the press that ended the input is released.</summary>
    bool _hasJustRefused;

    public static ProfileDisplayService ProfileDisplay => ServiceLocator.ProfileDisplay;

    static ProfileConfig Config => Data.Configs.Profile;
    static ProfileMeta Profile => Data.Meta.Profile;

    public override void Init()
    {
        Profile.SelectedIconID.OnChanged += UpdateAvatarIcon;
        Profile.SelectedFrameID.OnChanged += UpdateAvatarFrame;
        Profile.SelectedBadgesID.OnChanged += OnBadgesChanged;
        _closeButton.Clicked += OnClickClose;
        _changeAvatarButton.Clicked += OpenChangeAvatarPopup;
        _nameInput.Ended += OnNameChanged;
        _nameInput.Text = Profile.Name.Value;
        _levelText.Text = Data.Meta.CurrentLevel.Value.Grouped();
        UpdateAvatarIcon(Profile.SelectedIconID.Value);
        UpdateAvatarFrame(Profile.SelectedFrameID.Value);
        _changeAvatarButton.Alert.Active = ProfileDisplayService.HasNewAvatars;
        _badgesRoot.Active = Config.BadgesEnabled;
        if (Config.BadgesEnabled)
            CreateBadges();
        _statsRoot.Active = Config.StatsEnabled;
        if (Config.StatsEnabled)
            FillPlayerStats();
        _achievementsRoot.Active = Config.AchievementsEnabled && FillAchievements();
    }

    public override void DeInit()
    {
        Profile.SelectedIconID.OnChanged -= UpdateAvatarIcon;
        Profile.SelectedFrameID.OnChanged -= UpdateAvatarFrame;
        Profile.SelectedBadgesID.OnChanged -= OnBadgesChanged;
        base.DeInit();
    }

    protected override void OnFrame()
    {
        if (!App.Current.Input.IsPressing)
            _hasJustRefused = false;
    }

    /// <summary>
    /// Closes the popup, unless the same click has just ended the input of a name that was refused. The popup then stays open to
    /// show why.
    /// </summary>
    void OnClickClose()
    {
        if (!_hasJustRefused)
            Close();
    }

    void CreateBadges()
    {
        var hasNew = Profile.NewBadges.Value.Count > 0;
        foreach (var (slot, badge) in Profile.SelectedBadgesID.Value.Index())
        {
            var item = new ProfileBadgeItem();
            item.Setup(slot, (_, index) => OpenChangeBadgePopup(index).Forget(), hasNew, badge, interactable: true, isFakeProfile: false);
            _badgeItems.Add(item);
            _badgePanel.Add(item);
        }
    }

    void OnBadgesChanged(List<string> badges)
    {
        foreach (var (slot, item) in _badgeItems.Index())
            item.SetImage(badges[slot]);
    }

    void FillPlayerStats() => Fill(_playerStatsPanel, AchievementAvailability.PlayerStats);

    /// <summary>Returns false if there are no achievements to show.</summary>
    bool FillAchievements() => Fill(_achievementsPanel, AchievementAvailability.Achievements);

    static bool Fill(UiComponent panel, AchievementAvailability availability)
    {
        var shown = Array.FindAll(Config.AchievementsOptionData, option => option.Availability == availability && option.IsAchievementAvailable());
        foreach (var option in shown)
        {
            var item = new ProfileAchievementItem();
            item.Setup(option.ID, option.Localization, option.GetAchievementValue());
            panel.Add(item);
        }
        return shown.Length > 0;
    }

    void OpenChangeAvatarPopup()
    {
        ServiceLocator.UI.Show(ScreenNames.ProfileAvatarPopup);
        _changeAvatarButton.Alert.Active = false;
    }

    async Task OpenChangeBadgePopup(int index)
    {
        var picker = await ServiceLocator.UI.Show<ProfileBadgePopupController>(ScreenNames.ProfileBadgePopup);
        picker.Setup(index);
        _badgeItems.ForEach(static item => item.SetNewIconVisibility(false));
    }

    void UpdateAvatarIcon(string id) => _changeAvatarButton.Bird.Picture = ProfileDisplay.SelectedAvatarIcon;
    void UpdateAvatarFrame(string id) => _changeAvatarButton.Frame.Picture = ProfileDisplay.SelectedAvatarFrame;

    void OnNameChanged(string value)
    {
        _showNameInputErrorAlertRoutine?.Cancel();
        ShowReason("");
        var name = ProfileNameLogic.Clean(value);
        if (ProfileNameLogic.ValidateName(name, out var message))
        {
            Profile.Name.Value = _nameInput.Text = name;
            return;
        }
        _nameInput.Text = Profile.Name.Value;
        _hasJustRefused = true;
        ShowNameInputError(message).Forget();
    }

    async Task ShowNameInputError(string message)
    {
        var routine = _showNameInputErrorAlertRoutine = CancellationTokenSource.CreateLinkedTokenSource(DestroyToken);
        ShowReason(message);
        await Wait.Seconds(ErrorSeconds, routine.Token);
        ShowReason("");
    }

    /// <summary>Shows why a name was refused, in place of the level. An empty message brings the level back.</summary>
    void ShowReason(string message)
    {
        _nameInput.Reason = message;
        _level.Active = message.Length == 0;
    }
}
