using Engine;

namespace Look;

/// <summary>The role of a text or a sign, which gives it its colour on any surface.</summary>
public enum Tone { Text, Text2, Mute, Accent }

/// <summary>
/// What things stand on: its colour, and the colours that can be read on it. Texts, signs and cut-out rings ask for that
/// below them, so a screen says where a thing stands and never which colour it has.
/// </summary>
public sealed record Surface(ThemeColor Color, ThemeColor Text, ThemeColor Text2, ThemeColor Mute, ThemeColor Accent)
{
    public static readonly Surface Raised = OfTheme(Theme.Raised);
    public static readonly Surface Well = OfTheme(Theme.Well) with { Card = Raised };
    public static readonly Surface Panel = OfTheme(Theme.Surface) with { Card = Raised, Pill = Well };
    public static readonly Surface Screen = OfTheme(Theme.Ground) with { Card = Panel };
    public static readonly Surface Deep = OfTheme(Theme.GroundDeep) with { Card = Panel };

    /// <summary>A screen behind a scrim. Its pills are raised: sunk ones couldn't be seen there in the dark theme.</summary>
    public static readonly Surface Dimmed = Screen with { Pill = Panel };

    /// <summary>Hardly raised above a panel, for what is still locked.</summary>
    public static readonly Surface Locked = OfTheme(new(HalfRaised(isDark: true), HalfRaised(isDark: false)));

    /// <summary>What holds numbers on a screen's ground.</summary>
    public static readonly Surface Counter = OfTheme(new(Theme.Well.Dark, Theme.Surface.Light));

    /// <summary>Light in the dark and dark in the light: for what has to stand out from everything else.</summary>
    public static readonly Surface Inverted = new(Theme.Text, Theme.Ground);

    readonly ThemeColor? _line;

    /// <summary>A coloured one, where everything is written in one ink.</summary>
    public Surface(ThemeColor color, ThemeColor ink) : this(color, ink, ink, ink, ink) => IsColored = true;

    public bool IsColored { get; }

    /// <summary>Thin lines between things that lie on it.</summary>
    public ThemeColor Line { get => _line ?? (IsColored ? Text : Theme.Line); init => _line = value; }

    /// <summary>The solid edge below a button that is made of it.</summary>
    public ThemeColor Edge { get; init; } = Theme.Depth;

    /// <summary>What a card is made of that lies on it.</summary>
    public Surface Card { get => field ?? this; init; }

    /// <summary>What a pill is made of that lies on it.</summary>
    public Surface Pill { get => field ?? Counter; init; }

    public ThemeColor this[Tone tone] => tone switch
    {
        Tone.Text => Text,
        Tone.Text2 => Text2,
        Tone.Mute => Mute,
        Tone.Accent => Accent,
    };

    /// <summary>What the component stands on.</summary>
    public static Surface Below(Component component) => Of(component.Object.Parent);

    /// <summary>What lies behind the thing that a mark is fixed to. A ring in its colour makes the mark look cut out.</summary>
    public static Surface Behind(Component mark)
    {
        var thing = mark.Object.Parent;
        while (thing != null && thing.Get<ISurfaced>() == null)
            thing = thing.Parent;
        return Of(thing?.Parent);
    }

    static Engine.Color HalfRaised(bool isDark) => Engine.Color.Lerp(Theme.Surface.In(isDark), Theme.Raised.In(isDark), 0.5f);

    static Surface Of(SceneObject? scene) => scene?.FindAbove<ISurfaced>()?.Surface ?? Screen;

    static Surface OfTheme(ThemeColor color) => new(color, Theme.Text, Theme.Text2, Theme.Mute, Theme.Accent);
}

/// <summary>Is the surface that everything below it in the tree stands on.</summary>
public interface ISurfaced
{
    Surface Surface { get; }
}
