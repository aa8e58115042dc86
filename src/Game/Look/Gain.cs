using Engine.Interface;

namespace Look;

/// <summary>How much of something was won: its picture, the number, and below what it is.</summary>
public sealed class Gain : UiComponent
{
    public const float Width = 320, Height = 186;

    const float IconSize = 64, NumberSize = 62;

    /// <summary>Both hop when they are counted, and don't touch then.</summary>
    const float Spacing = 26;

    /// <param name="icon">The picture's name.</param>
    /// <param name="key">The text that says what it is.</param>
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

    /// <summary>Divides it from what stands before it.</summary>
    public static Divider LineBefore() => new() { Place = Place.Left(0, Divider.Width, 90) };
}
