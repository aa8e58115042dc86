using Engine.Interface;
using Look;
using UI.Components;

namespace Gameplay.Level.Revedo.UI;

partial class AdditionalReviveButton
{
    const float Height = 112, MinVisibleWidth = 140, RoomAtEnds = 32, TextSize = 40;

    /// <summary>The width of the part that the counter covers.</summary>
    const float BehindCounter = 160;

    public AdditionalReviveButton() : base(new Area())
    {
        (Style, HasShadow) = (ColorStyleType.Green, false);
        AddContent(new ButtonText());
    }

    void FitText()
    {
        Label.FontSize = TextSize;
        var visibleWidth = MathF.Max(MinVisibleWidth, Label.PreferredSize.X + 2 * RoomAtEnds);
        // The button begins behind the counter and extends beyond its right end. It pulses around its left end, so that it seems to
        // grow out of the counter.
        Place = Place.Right(-visibleWidth, BehindCounter + visibleWidth, Height).HeldAt(0, 0.5f);
        // Centres the text in the visible part, not in the content, which ends before the button does.
        Label.Place = Place.Right(-Sides, visibleWidth, Height);
    }
}
