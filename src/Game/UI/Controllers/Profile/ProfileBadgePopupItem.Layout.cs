using System.Numerics;
using Engine;
using Engine.Interface;
using Look;

namespace UI.Controllers.Profile;

partial class ProfileBadgePopupItem
{
    public static readonly Vector2 Size = new(256, 240);

    const float PictureSize = 140, CheckSize = 46;

    static readonly Color _disabledColor = Color.White.WithAlpha(Icon.Dimmed);

    readonly Card _card;
    readonly Button _selectButton;
    readonly Image _image = new Icon { Place = Place.Top(24, PictureSize, PictureSize) };
    readonly Text _title = new Caption { Tone = Tone.Text, Place = Place.BottomBar(44, 20, sides: 4) };
    readonly UiComponent _iconNew = new AlertDot();
    readonly ChoiceMark _selectedState = ChoiceMark.Inside(Tile.Radius);
    readonly UiComponent _lock = new LockMark { Radius = Tile.Radius, Place = Place.TopBar(PictureSize + 30, 14, sides: 20) };

    public ProfileBadgePopupItem()
    {
        Place = Place.Centre(Size);
        _selectedState.Check.Place = Place.At(-8, -8, CheckSize, CheckSize);
        Add(_card = new() { Radius = Tile.Radius, Children = [_selectButton = new() { IsSwitch = true, Children = [_image, _lock, _title, _selectedState, _iconNew] }] });
    }
}
