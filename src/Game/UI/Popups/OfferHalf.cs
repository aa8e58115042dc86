using System.Numerics;
using Engine.Interface;
using Look;

namespace UI.Popups;

/// <summary>One of two offers side by side in a popup: what is sold, and the button with the price.</summary>
sealed class OfferHalf : Card
{
    public const float Height = 298, IconSize = 104, Spacing = 20;

    const float Padding = 28, ContentMargin = 18;

    static readonly Vector2 ButtonSize = new(338, 132);

    public OfferHalf(Button button, params UiComponent[] content)
    {
        Place = Place.Centre(ButtonSize.X + 2 * Padding, Height);
        button.Place = Place.Bottom(Padding, ButtonSize);
        Add(Content = new() { Place = Place.TopBar(IconSize, ContentMargin, sides: ContentMargin), Children = content }, button);
    }

    /// <summary>The row that shows what is sold.</summary>
    public Row Content { get; }

    /// <summary>Creates a popup's row with two offers.</summary>
    public static Row Pair(UiComponent left, UiComponent right) => new() { Place = Place.TopBar(Height), Spacing = Spacing, Children = [left, right] };
}
