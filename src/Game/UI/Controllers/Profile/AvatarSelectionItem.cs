using Engine.Interface;
using Look;
using Services.Profile;

namespace UI.Controllers.Profile;

/// <summary>A bird or a frame that the player can choose. If it is locked, it shows how to unlock it.</summary>
public sealed partial class AvatarSelectionItem : UiComponent, ISurfaced
{
    AvatarSelectionDisplayData? _avatarSelectionData;

    public Button SelectButton => _selectButton;

    /// <summary>The surface below the item. Marks on the item have a ring in its colour, so that they look cut out.</summary>
    public Surface Surface => Surface.Below(this);

    public void Initialize(AvatarSelectionDisplayData data, Action<AvatarSelectionItem> onSelect)
    {
        _avatarSelectionData = data;
        var isFree = data.LockType == AvatarLockType.None;
        _image.Active = isFree;
        _lockedImage.Active = !isFree;
        _card?.Material = isFree ? null : Surface.Locked;
        _newBadge.Active = data.IsNew;
        _selectedState.Active = data.IsSelected;
        _levelLockState.Active = data.LockType == AvatarLockType.Level;
        _eventLockState.Active = data.LockType == AvatarLockType.Event;
        _offerLockState.Active = data.LockType == AvatarLockType.Offer;
        _levelLockState.Say("Profile.Lock.Level", data.LockParam);
        ShowPicture(data);
        if (isFree)
            _selectButton.Clicked += () => onSelect(this);
    }

    public void SetSelectedState(bool selected)
    {
        _newBadge.Active = false;
        _selectedState.Active = selected;
    }

    /// <summary>Updates the dot: once their page has been shown, items aren't new any more.</summary>
    protected override void OnEnabled() => _newBadge.Active = _avatarSelectionData?.IsNew ?? _newBadge.Active;
}
