using Engine.Interface;
using Look;
using UI.Components;

namespace Gameplay.Level.Revedo.UI;

partial class AdditionalReviveButton
{
    const float Width = 300, Height = 112, BehindCounter = 160, TextWidth = 130;

    public AdditionalReviveButton() : base(new Area())
    {
        (Style, HasShadow) = (ColorStyleType.Green, false);
        // It grows out of the counter's end.
        Place = Place.Right(BehindCounter - Width, Width, Height).HeldAt(0, 0.5f);
        AddContent(new ButtonText { Place = Place.Right(-22, TextWidth, Height) });
    }
}
