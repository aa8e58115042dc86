using System.Numerics;
using Engine.Interface;
using Engine.Text;
using Look;

namespace UI.Store.Ui;

/// <summary>A card as wide as a column of the store: a picture, a name with a line of details below it, and a button.</summary>
sealed class WideCard : Card
{
    public static readonly Vector2 Size = new(1000, 196);

    const float PictureX = 38, PictureSize = 136, TextX = 206, TextWidth = 470, NameSize = 48, ButtonFromEnd = 40;

    /// <param name="line">The details below the name, aligned to the left.</param>
    public WideCard(UiComponent picture, Text name, Row line, Button button)
    {
        (name.FontSize, name.Align, line.Align) = (NameSize, Align.Left, Align.Left);
        picture.Place = Place.Left(PictureX, PictureSize, PictureSize);
        name.Place = Place.At(TextX, 38, TextWidth, 60);
        line.Place = Place.At(TextX, 108, TextWidth, 48);
        button.Place = Place.Right(ButtonFromEnd, PillButton.Small.X, PillButton.Small.Y);
        Object.Add(new ReadingOrder());
        Add(picture, name, line, button);
    }
}
