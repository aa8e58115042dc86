using Engine.Interface;
using Look;

namespace UI.Controllers.Profile;

/// <summary>A badge in the list of badges to choose from.</summary>
public sealed partial class ProfileBadgePopupItem : UiComponent
{
    Action<ProfileBadgePopupItem>? _onSelectAction;

    public BadgeSelectionDisplayData BadgeData { get; private set; } = null!;

    public void Initialize(BadgeSelectionDisplayData data, Action<ProfileBadgePopupItem> onSelect)
    {
        BadgeData = data;
        _selectedState.Active = data.SlotIndex != -1;
        _image.Picture = data.Sprite;
        _title.Key = data.Title;
        _iconNew.Active = data.IsNew;
        _lock.Active = data.LockType != BadgeLockType.None;
        if (data.InOtherSlot)
        {
            _selectButton.Interactable = false;
            _image.Color = _disabledColor;
        }
        else
        {
            _onSelectAction = onSelect;
            _selectButton.Clicked += OnSelect;
        }
        if (data.LockType != BadgeLockType.None)
            (_title.Tone, _card.Material) = (Tone.Text2, Surface.Locked);
    }

    public void OnSelect()
    {
        _iconNew.Active = false;
        _onSelectAction?.Invoke(this);
    }

    public void SetSelectedState(bool selected) => _selectedState.Active = selected;
}
