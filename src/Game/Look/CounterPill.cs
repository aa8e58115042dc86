using Engine.Interface;
using Engine.Tweens;

namespace Look;

/// <summary>
/// A button that shows how much of something the player has: an icon at the left end, the number, and a plus where more can be
/// obtained.
/// </summary>
public sealed class CounterPill : Button
{
    const float PopScale = 1.15f, PopSeconds = 0.25f, RowInset = 12;

    /// <summary>The smallest scale of a long number, and its minimum distance from the icon.</summary>
    const float MinNumberScale = 0.5f, IconDistance = 10;

    /// <summary>
    /// The distance between the left ends of the button and of the pill. It hides the pill's left end behind the icon.
    /// </summary>
    const float PillFromLeft = 28;

    public static readonly float Height = Measures["height"];

    static readonly float IconSize = Measures["icon"], TextSize = Measures["text"], PlusSize = Measures["plus"];

    /// <param name="icon">The name of the icon.</param>
    /// <param name="more">The components that follow the number.</param>
    public CounterPill(string icon, params ReadOnlySpan<UiComponent> more)
    {
        Icon = new Icon(icon) { Place = Place.Left((Height - IconSize) / 2, IconSize, IconSize) };
        Number = new Text { FontSize = TextSize, Lines = 1, MinScale = MinNumberScale };
        Plus = new Disc("plus") { Place = Place.Centre(PlusSize, PlusSize) };
        // The icon seems to end here: it is shifted to the left, and its picture has a transparent margin.
        var iconEnd = IconSize - RowInset;
        Add(new RoundCard
        {
            Place = Place.Fill(left: PillFromLeft),
            Children = [new Row { Place = Place.Fill(left: iconEnd - PillFromLeft, right: RowInset), Sides = IconDistance, Children = [Number, .. more, Plus] }],
        }, Icon);
    }

    /// <summary>The icon, to which rewards fly.</summary>
    public Image Icon { get; }

    public Label Number { get; }

    /// <summary>The plus after the number; inactive where nothing more can be obtained.</summary>
    public UiComponent Plus { get; }

    static DesignToken Measures => DesignToken.At("component.pill");

    /// <summary>Enlarges the number for a moment, to show that something was added.</summary>
    public void Pop()
    {
        Tween.CompleteAll(Number.Transform);
        Number.Transform.LocalScale = new(PopScale);
        Number.Transform.TweenScale(1, PopSeconds).Real().LinkTo(Number);
    }
}
