using System.Numerics;
using Engine.Interface;
using Look;
using Services;
using Services.Profile;

namespace UI.Controllers.Profile;

partial class AvatarSelectionItem
{
    public const float BirdSize = 168;
    public static readonly Vector2 FrameSize = new(250, 338);

    const float FramedBirdSize = 172, ChoiceGap = 5, CaptionHeight = 40;

    /// <summary>The height of a locked bird. Its caption extends slightly into the space between two rows.</summary>
    const float LockedBirdHeight = BirdSize + 34;

    /// <summary>A corner radius that is larger than half of a bird, which makes the marks on it round.</summary>
    const float Round = BirdSize;

    /// <summary>How far a frame extends beyond the bird.</summary>
    const float FrameReach = 36;

    readonly bool _isFrame;
    readonly Card? _card;
    readonly Button _selectButton;
    readonly Portrait _image, _lockedImage;
    readonly UiComponent _newBadge = new AlertDot(), _selectedState;
    readonly Text _name, _levelLockState, _eventLockState, _offerLockState;

    AvatarSelectionItem(bool isFrame, Place picture, Place caption, string eventKey)
    {
        _isFrame = isFrame;
        _image = PictureAt(picture);
        _lockedImage = PictureAt(picture);
        _lockedImage.Add(new LockMark { Radius = Round, Place = isFrame ? Place.Fill(-FrameReach, -FrameReach, -FrameReach, -FrameReach) : Place.Fill() });
        _name = new Caption { Place = caption };
        _levelLockState = new Caption { Place = caption };
        _eventLockState = new Caption { Key = eventKey, Place = caption };
        _offerLockState = new Caption { Key = "Profile.Lock.Offer", Place = caption };
        _selectedState = isFrame
            ? ChoiceMark.Inside(Tile.Radius)
            : new ChoiceMark { Radius = Round, Place = Place.Top(-ChoiceGap, BirdSize + 2 * ChoiceGap, BirdSize + 2 * ChoiceGap) };
        _selectButton = new() { Children = [_image, _lockedImage, _name, _levelLockState, _eventLockState, _offerLockState, _selectedState, _newBadge] };
        Place = isFrame ? Place.Centre(FrameSize) : Place.Centre(BirdSize, BirdSize);
        _card = isFrame ? new() { Radius = Tile.Radius, Children = [_selectButton] } : null;
        Add(_card ?? (UiComponent)_selectButton);
    }

    /// <summary>Creates an item for a bird.</summary>
    public static AvatarSelectionItem ForBird() =>
        new(isFrame: false, Place.Top(0, BirdSize, BirdSize), Place.Top(BirdSize + 6, 200, CaptionHeight), "Profile.Lock.Event");

    /// <summary>Creates an item for a frame, which is shown around the player's bird.</summary>
    public static AvatarSelectionItem ForFrame() =>
        new(isFrame: true, Place.Top(48, FramedBirdSize, FramedBirdSize), Place.Top(266, 222, CaptionHeight), "Profile.Lock.Quest");

    /// <summary>Creates a portrait that leaves clicks to the button around it.</summary>
    static Portrait PictureAt(Place place) => new() { Place = place, Enabled = false };

    void ShowPicture(AvatarSelectionDisplayData data)
    {
        var isFree = data.LockType == AvatarLockType.None;
        foreach (var picture in (ReadOnlySpan<Portrait>)[_image, _lockedImage])
        {
            picture.Bird.Picture = _isFrame ? ServiceLocator.ProfileDisplay.SelectedAvatarIcon : data.Sprite;
            picture.Frame.Picture = _isFrame ? data.Sprite : null;
        }
        if (_isFrame && isFree)
            (_name.Key, _name.Tone) = ($"Profile.Frame.{data.ID}", data.IsSelected ? Tone.Text : Tone.Text2);
        if (!_isFrame)
            Rect.Height = isFree ? BirdSize : LockedBirdHeight;
    }
}
