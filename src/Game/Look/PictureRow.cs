using Engine.Interface;

namespace Look;

/// <summary>
/// The first row of a popup, if it is a picture. It leaves room above the picture, which the close button would otherwise partly
/// cover.
/// </summary>
public sealed class PictureRow : UiComponent
{
    const float Top = 28;

    public PictureRow(UiComponent picture)
    {
        Place = Place.TopBar(picture.Rect.Height + Top);
        Add(new Area { Place = Place.Fill(top: Top), Children = [picture] });
    }
}
