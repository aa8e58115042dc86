using DataStorage;
using Engine.Interface;
using Look;

namespace UI.Controllers.Profile;

/// <summary>A slot for a badge on the profile.</summary>
public sealed class ProfileBadgeItem : UiComponent
{
    readonly Tile _button = new();
    readonly UiComponent _newIcon = new AlertDot();

    public ProfileBadgeItem()
    {
        Place = Place.Centre(Tile.Size);
        Add(_button, _newIcon);
    }

    /// <param name="isFakeProfile">
    /// Whether the profile is another player's, whose empty slots don't ask for a badge. The game shows only the player's own.
    /// </param>
    public void Setup(int slotIndex, Action<ProfileBadgeItem, int> action, bool hasNew, string badgeId, bool interactable, bool isFakeProfile)
    {
        _button.Interactable = interactable;
        _button.AsksForContent = !isFakeProfile;
        if (interactable)
            _button.Clicked += () => action(this, slotIndex);
        SetImage(badgeId);
        SetNewIconVisibility(hasNew);
    }

    public void SetImage(string badgeId)
    {
        _button.Picture.Picture = Data.Configs.Profile.AvatarSpriteStorage.GetBadgeUnlockedSprite(badgeId);
        _button.IsEmpty = _button.Picture.Picture == null;
    }

    public void SetNewIconVisibility(bool visible) => _newIcon.Active = visible;
}
