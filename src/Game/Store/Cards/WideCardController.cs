using System.Numerics;
using Engine.Interface;
using Engine.Text;
using Kesh.Store.Ui;
using Look;

namespace UI.Store.Ui;

/// <summary>
/// A card as wide as a column of the store: a picture, a name with a line of details below it, and a button. It can be higher than
/// usual to fill the column.
/// </summary>
public abstract class WideCardController(PillButton purchaseButton) : StoreCardController(purchaseButton)
{
    public static readonly Vector2 Size = new(1000, 196);

    const float PictureX = 38, PictureSize = 136, TextX = 206, TextWidth = 470, NameSize = 48, ButtonFromEnd = 40;

    /// <summary>How far the name is above the middle of the card, and the details below it.</summary>
    const float NameRise = 30, LineFall = 34;

    /// <param name="line">The details below the name, aligned to the left.</param>
    private protected void AddContent(UiComponent picture, Row line)
    {
        NameText.FontSize = NameSize;
        NameText.Align = Align.Left;
        line.Align = Align.Left;
        picture.Place = Place.Left(PictureX, PictureSize, PictureSize);
        NameText.Place = Place.Left(TextX, TextWidth, 60, y: -NameRise);
        line.Place = Place.Left(TextX, TextWidth, 48, y: LineFall);
        PurchaseButton.Place = Place.Right(ButtonFromEnd, PillButton.Small.X, PillButton.Small.Y);
        AddContent(Size, new Card { With = [new ReadingOrder()], Children = [picture, NameText, line, PurchaseButton] });
    }
}
