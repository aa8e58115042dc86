using Engine.Interface;
using Look;
using UI.Components;

namespace Gameplay.Level.Revedo.UI;

partial class AdditionalReviveButton
{
    const float Height = 112, BehindCounter = 160, MinVisibleWidth = 140, RoomAtEnds = 32, TextSize = 40;

    public AdditionalReviveButton() : base(new Area())
    {
        (Style, HasShadow) = (ColorStyleType.Green, false);
        AddContent(new ButtonText());
    }

    void FitText()
    {
        Label.FontSize = TextSize;
        var visibleWidth = MathF.Max(MinVisibleWidth, Label.PreferredSize.X + 2 * RoomAtEnds);
        // Held at its left end, behind the counter, so that the button seems to grow out of it.
        Place = Place.Right(-visibleWidth, BehindCounter + visibleWidth, Height).HeldAt(0, 0.5f);
        Label.Place = Place.Right(-Sides, visibleWidth, Height);
    }
}
