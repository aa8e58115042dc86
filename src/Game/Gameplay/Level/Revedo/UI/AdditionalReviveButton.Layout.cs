using Engine.Interface;
using Look;

namespace Gameplay.Level.Revedo.UI;

partial class AdditionalReviveButton
{
    const float Height = 112, MinVisibleWidth = 140, RoomAtEnds = 32, TextSize = 40;

    /// <summary>The width of the part that is hidden behind the counter.</summary>
    const float HiddenWidth = 160;

    public AdditionalReviveButton() : base(new Area())
    {
        (Style, HasShadow) = (ColorStyleType.Green, false);
        AddContent(new ButtonText());
    }

    /// <summary>
    /// Fits the button to its text. It begins behind the counter and ends beyond it: a button of 300 reaches from 160 inside the
    /// counter's right end to 140 outside.
    /// </summary>
    void FitText()
    {
        Label.FontSize = TextSize;
        var visibleWidth = MathF.Max(MinVisibleWidth, Label.PreferredSize.X + 2 * RoomAtEnds);
        var place = Place.Right(x: -visibleWidth, width: HiddenWidth + visibleWidth, Height);
        // Keeps the left end where it is during a pulse, so that the button seems to grow out of the counter.
        Place = place.HeldAt(0, 0.5f);
        // Centres the text in the visible part, which includes the margin beside the button's content.
        Label.Place = Place.Right(x: -Sides, visibleWidth, Height);
    }
}
