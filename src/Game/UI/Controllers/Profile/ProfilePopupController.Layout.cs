using System.Numerics;
using Engine.Interface;
using Engine.Text;
using Look;
using UI.Popups;

namespace UI.Controllers.Profile;

partial class ProfilePopupController
{
    const float Spacing = 20, IdentityHeight = 229, SectionsSpacing = 33, PencilSize = 62;

    readonly Button _closeButton = new CloseButton();
    readonly Portrait _changeAvatarButton = new() { Place = Place.At(17, 13, Portrait.Size), Children = [new CornerDisc("pencil") { Place = Place.LowerRight(-8, -2, PencilSize, PencilSize) }] };
    readonly NameField _nameInput = new() { Place = Place.At(274, 38, 534, NameField.Height), MaxLetters = Config.NameMaxLength };
    readonly Text _levelText = new() { Align = Align.Left };
    readonly UiComponent _level, _badgesRoot, _statsRoot, _achievementsRoot;
    readonly UiComponent _badgePanel = GridOf(Tile.Size), _playerStatsPanel = GridOf(ProfileAchievementItem.Size), _achievementsPanel = GridOf(ProfileAchievementItem.Size);

    public ProfilePopupController() => Add(new PopupWindow
    {
        Content = [new TitleRibbon { Key = "Profile.Title" }, _closeButton],
        Rows =
        [
            new Area
            {
                Place = Place.TopBar(IdentityHeight),
                With = [new ReadingOrder()],
                Children =
                [
                    _changeAvatarButton,
                    _nameInput,
                    _level = new Row { Align = Align.Left, Place = Place.At(282, 165, 520, 50), Spacing = 12, Children = [new Text { Key = "Profile.Level", Tone = Tone.Text2 }, _levelText] },
                ],
            },
            new VerticalList
            {
                Place = Place.TopBar(0),
                With = [new ContentFitter()],
                Spacing = SectionsSpacing,
                Children =
                [
                    _badgesRoot = new Section("Profile.Badges", _badgePanel),
                    _statsRoot = new Section("Profile.Statistics", _playerStatsPanel),
                    _achievementsRoot = new Section("Profile.Achievements", _achievementsPanel),
                ],
            },
        ],
    });

    static Grid GridOf(Vector2 cell) => new() { Cell = cell, Spacing = new(Spacing), Place = Place.TopBar(0), With = [new ContentFitter()] };
}
