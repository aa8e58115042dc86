using Engine.Interface;
using Engine.Text;

namespace Look;

/// <summary>Two buttons of a popup beside one another. Where one of them isn't shown, the other one stands in the middle.</summary>
public sealed class ButtonPair : UiComponent
{
    const float UsualHeight = 128, Spacing = 24;

    public ButtonPair(Button left, Button right, float height = UsualHeight)
    {
        left.Place = right.Place = Place.Centre((Popup.Width - 2 * Popup.Padding - Spacing) / 2, height);
        Place = Place.TopBar(height);
        Object.Add(new HorizontalList { Spacing = Spacing, Align = Align.Centre });
        Add(left, right);
    }
}
