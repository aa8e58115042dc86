using DataStorage;
using Engine.Assets;
using Engine.Tasks;
using Gameplay.Configs;
using Kesh.EngineExtensions;
using Kesh.Services.Ui;
using Services;

namespace UI.Controllers.Profile;

/// <summary>Lets the player choose a badge for one slot of the profile, or empty the slot.</summary>
[Template(ScreenNames.ProfileBadgePopup)]
public sealed partial class ProfileBadgePopupController : BaseScreen
{
    /// <summary>The beginning of the text keys that say how to unlock a badge. The badge's id follows.</summary>
    internal const string HintKey = "new_Profile.Badge.Hint.";

    int _slotIndex;

    /// <summary>Whether the next list slides in. Only the first one does.</summary>
    bool _playScrollAnimation = true;

    /// <summary>The badge that is chosen for the slot, and the one that was in the slot before.</summary>
    ProfileBadgePopupItem? _currentBadgePopupItem, _startBadgePopupItem;

    static ProfileMeta Profile => Data.Meta.Profile;

    public override void Init()
    {
        _closeButton.Clicked += OnCloseClicked;
        _confirmButton.Clicked += OnConfirm;
        _confirmButton.SetState(false);
    }

    /// <summary>Lists the badges for a slot. Another call replaces the list by that for another slot.</summary>
    public void Setup(int badgeSlotIndex)
    {
        _slotIndex = badgeSlotIndex;
        ShowPage();
    }

    void ShowPage()
    {
        _badgeGrid.Transform.RemoveChildren();
        SpawnBadgeItems();
        UpdateConfirmButtonStatus();
        if (_playScrollAnimation)
            ListArrival.ScrollRoutine(_scrollRect).Forget();
        else
            _scrollRect.Position = 1;       // the upper end
        _playScrollAnimation = false;
    }

    void SpawnBadgeItems()
    {
        _currentBadgePopupItem = _startBadgePopupItem = null;
        foreach (var badge in Data.Configs.Profile.BadgeOptionData)
        {
            var isUnlocked = Profile.UnlockedBadges.Value.Contains(badge.ID);
            if (!badge.Available || !isUnlocked && !badge.ShowLocked)
                continue;
            var data = Describe(badge, isUnlocked);
            var item = new ProfileBadgePopupItem();
            item.Initialize(data, OnBadgeSelected);
            _badgeGrid.Add(item);
            if (data.SlotIndex == _slotIndex)
                _currentBadgePopupItem = _startBadgePopupItem = item;
        }
    }

    BadgeSelectionDisplayData Describe(BadgesOptionData badge, bool isUnlocked)
    {
        var slot = Profile.SelectedBadgesID.Value.IndexOf(badge.ID);
        var lockType = isUnlocked ? BadgeLockType.None : LockOf(badge);
        var sprites = Data.Configs.Profile.AvatarSpriteStorage;
        return new()
        {
            ID = badge.ID,
            Sprite = lockType == BadgeLockType.None ? sprites.GetBadgeUnlockedSprite(badge.ID) : sprites.GetBadgeLockedSprite(badge.ID),
            SlotIndex = slot,
            UnlockLevel = badge.UnlockLevel,
            WinStreak = badge.WinStreak,
            IsNew = Profile.NewBadges.Value.Contains(badge.ID),
            InOtherSlot = slot != -1 && slot != _slotIndex,
            LockType = lockType,
            Title = badge.Title,
        };
    }

    internal static BadgeLockType LockOf(BadgesOptionData badge) => badge switch
    {
        { UnlockInOffer: true } => BadgeLockType.Offer,
        { UnlockEventID.Length: > 0 } => BadgeLockType.Event,
        { UnlockLevel: > 0 } => BadgeLockType.Level,
        { WinStreak: > 0 } => BadgeLockType.WinStreak,
        _ => BadgeLockType.None,
    };

    void OnBadgeSelected(ProfileBadgePopupItem item)
    {
        if (item.BadgeData.LockType != BadgeLockType.None)
        {
            ShowHint(item);
            return;
        }
        var isTakenOff = item.BadgeData.SlotIndex == _slotIndex;
        SetSlot(_currentBadgePopupItem, slot: -1);
        _currentBadgePopupItem = isTakenOff ? null : item;
        SetSlot(_currentBadgePopupItem, _slotIndex);
        UpdateConfirmButtonStatus();
    }

    static void SetSlot(ProfileBadgePopupItem? item, int slot)
    {
        if (item == null)
            return;
        item.BadgeData.SlotIndex = slot;
        item.SetSelectedState(slot != -1);
    }

    void ShowHint(ProfileBadgePopupItem item)
    {
        var badge = item.BadgeData;
        object[] values = badge switch
        {
            { WinStreak: > 0 } => [badge.WinStreak],
            { UnlockLevel: > 0 } => [badge.UnlockLevel],
            _ => [],
        };
        _tooltipText.Active = true;
        _tooltipText.Setup(item.Transform, ServiceLocator.Localization.GetLocalizedString(HintKey + badge.ID, values));
    }

    void UpdateConfirmButtonStatus() => _confirmButton.SetState(_currentBadgePopupItem != _startBadgePopupItem);

    void OnConfirm()
    {
        List<string> badges = [.. Profile.SelectedBadgesID.Value];
        badges[_slotIndex] = _currentBadgePopupItem?.BadgeData.ID ?? "";
        Profile.SelectedBadgesID.Value = badges;
        OnCloseClicked();
    }

    void OnCloseClicked()
    {
        Close();
        Profile.NewBadges.Clear();
    }
}
