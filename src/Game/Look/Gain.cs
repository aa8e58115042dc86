using Engine.Interface;

namespace Look;

/// <summary>Shows how much of something was won: an icon and the number, with a caption below.</summary>
public sealed class Gain : UiComponent
{
    public const float Width = 320, Height = 186;

    const float IconSize = 64, NumberSize = 62;

    /// <summary>
    /// The distance between the icon and the number. It is large enough that they don't touch when the animation enlarges them.
    /// </summary>
    const float Spacing = 26;

    /// <param name="icon">The name of the icon.</param>
    /// <param name="key">The key of the caption's text.</param>
    public Gain(string icon, string key)
    {
        Place = Place.Centre(Width, Height);
        Icon = new Icon(icon, IconSize);
        Amount = new Title { FontSize = NumberSize };
        Add(
            new Row { Place = Place.TopBar(80, 32), Spacing = Spacing, Children = [Icon, Amount] },
            new Caption { Key = key, Place = Place.TopBar(40, 112) });
    }

    public Icon Icon { get; }
    public Label Amount { get; }

    /// <summary>Creates the line that separates a gain from the one to its left.</summary>
    public static Divider NewDividerAtLeft() => new() { Place = Place.Left(0, Divider.Width, 90) };
}
