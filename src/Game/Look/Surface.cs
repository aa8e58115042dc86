using Engine;

namespace Look;

/// <summary>What a text or a sign is: that gives it its colour on whatever it stands.</summary>
public enum Tone { Text, Text2, Mute, Accent }

/// <summary>
/// What things stand on: its colour, and the colours that can be read on it. Texts, signs and cut-out rings ask for that
/// below them, so a screen says where a thing stands and never which colour it has.
/// </summary>
public sealed record Surface(ThemeColor Color, ThemeColor Text, ThemeColor Text2, ThemeColor Mute, ThemeColor Accent)
{
    public static readonly Surface Raised = OfTheme(Theme.Raised);
    public static readonly Surface Panel = OfTheme(Theme.Surface) with { Card = Raised };
    public static readonly Surface Screen = OfTheme(Theme.Ground) with { Card = Panel };
    public static readonly Surface Deep = OfTheme(Theme.GroundDeep) with { Card = Panel };
    public static readonly Surface Well = OfTheme(Theme.Well) with { Card = Raised };

    /// <summary>A coloured one, where everything is written in one ink.</summary>
    public Surface(ThemeColor color, ThemeColor ink) : this(color, ink, ink, ink, ink) { }

    /// <summary>What a card is made of that lies on it.</summary>
    public Surface Card { get => field ?? this; init; }

    public ThemeColor this[Tone tone] => tone switch
    {
        Tone.Text => Text,
        Tone.Text2 => Text2,
        Tone.Mute => Mute,
        _ => Accent,
    };

    public static Surface Below(Component component) =>
        component.Object.Parent?.FindAbove<ISurfaced>()?.Surface ?? Screen;

    static Surface OfTheme(ThemeColor color) => new(color, Theme.Text, Theme.Text2, Theme.Mute, Theme.Accent);
}

/// <summary>Has a surface for what hangs below it in the tree.</summary>
public interface ISurfaced
{
    Surface Surface { get; }
}
