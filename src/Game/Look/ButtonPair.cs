using Engine.Interface;
using Engine.Text;

namespace Look;

/// <summary>Two buttons side by side in a popup. If one of them is inactive, the other one is centred.</summary>
public sealed class ButtonPair : UiComponent
{
    const float DefaultHeight = 128, Spacing = 24;

    public ButtonPair(Button left, Button right, float height = DefaultHeight)
    {
        left.Place = right.Place = Place.Centre((Popup.Width - 2 * Popup.Padding - Spacing) / 2, height);
        Place = Place.TopBar(height);
        Object.Add(new HorizontalList { Spacing = Spacing, Align = Align.Centre });
        Add(left, right);
    }
}
