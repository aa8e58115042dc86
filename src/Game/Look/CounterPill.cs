using Engine.Interface;
using Engine.Tweens;

namespace Look;

/// <summary>How much of something the player has: its picture over the left end, the number, and a plus where there is more to get.</summary>
public sealed class CounterPill : Button
{
    const float PopScale = 1.15f, PopSeconds = 0.25f, NumberFromIcon = 24;

    /// <summary>The pill begins behind the icon: nothing of it shows on the other side.</summary>
    const float PillFromLeft = 28;

    public static readonly float Height = Measures["height"];

    static readonly float IconSize = Measures["icon"], TextSize = Measures["text"], PlusSize = Measures["plus"];

    /// <param name="icon">The picture's name.</param>
    /// <param name="more">What there is to say behind the number.</param>
    public CounterPill(string icon, params ReadOnlySpan<UiComponent> more)
    {
        Icon = new Icon(icon) { Place = Place.Left((Height - IconSize) / 2, IconSize, IconSize) };
        Number = new Text { FontSize = TextSize };
        Plus = new Disc("plus") { Place = Place.Centre(PlusSize, PlusSize) };
        Add(new RoundCard
        {
            Place = Place.Fill(left: PillFromLeft),
            Children = [new Row { Place = Place.Fill(left: IconSize - PillFromLeft - NumberFromIcon / 2, right: NumberFromIcon / 2), Children = [Number, .. more, Plus] }],
        }, Icon);
    }

    /// <summary>Where what the player wins flies to.</summary>
    public Image Icon { get; }

    public Label Number { get; }

    /// <summary>Switched off where nothing can be had.</summary>
    public UiComponent Plus { get; }

    static DesignToken Measures => DesignToken.At("component.pill");

    /// <summary>Shows that something has come in.</summary>
    public void Pop()
    {
        Tween.CompleteAll(Number.Transform);
        Number.Transform.LocalScale = new(PopScale);
        Number.Transform.TweenScale(1, PopSeconds).Real().LinkTo(Number);
    }
}
