using System.Numerics;
using DataStorage;
using Engine.Interface;
using Engine.Text;
using Look;

namespace UI.Controllers.Profile;

/// <summary>One of the player's statistics or achievements, with its icon and its name.</summary>
public sealed class ProfileAchievementItem : UiComponent
{
    public static readonly Vector2 Size = new(394, 156);

    const float PictureSize = 76, TextsFromLeft = 128, TextsWidth = 248;

    readonly Image _image = new Icon { Place = Place.Left(32, PictureSize, PictureSize) };
    readonly Text _valueText = new Title { FontSize = 58, Align = Align.Left, Place = Place.At(TextsFromLeft, 22, TextsWidth, 72) };
    readonly Text _titleText = new Caption { FontSize = 30, Align = Align.Left, Place = Place.At(TextsFromLeft, 86, TextsWidth, 44) };

    public ProfileAchievementItem()
    {
        Place = Place.Centre(Size);
        Add(new Card { With = [new ReadingOrder()], Children = [_image, _valueText, _titleText] });
    }

    public void Setup(string id, string titleKey, string value)
    {
        _image.Picture = Data.Configs.Profile.AvatarSpriteStorage.GetAchievementSprite(id);
        _titleText.Key = titleKey;
        _valueText.Text = value;
    }
}
