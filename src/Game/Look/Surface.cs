using Engine;

namespace Look;

/// <summary>The role of a text or an icon, which determines its colour on each surface.</summary>
public enum Tone { Text, Text2, Mute, Accent }

/// <summary>
/// The colour of a background, and the colours that are readable on it. Texts, icons and cut-out rings look up the surface below
/// them, so a screen only places an element and never sets its colour.
/// </summary>
public sealed record Surface(ThemeColor Color, ThemeColor Text, ThemeColor Text2, ThemeColor Mute, ThemeColor Accent)
{
    public static readonly Surface Raised = OfTheme(Theme.Raised);
    public static readonly Surface Well = OfTheme(Theme.Well) with { Card = Raised };
    public static readonly Surface Panel = OfTheme(Theme.Surface) with { Card = Raised, Pill = Well };
    public static readonly Surface Screen = OfTheme(Theme.Ground) with { Card = Panel };
    public static readonly Surface Deep = OfTheme(Theme.GroundDeep) with { Card = Panel };

    /// <summary>
    /// The surface of a screen behind a scrim. Pills on it are raised: sunk ones couldn't be seen there in the dark theme.
    /// </summary>
    public static readonly Surface Dimmed = Screen with { Pill = Panel };

    /// <summary>The surface of locked elements, only slightly raised above a panel.</summary>
    public static readonly Surface Locked = OfTheme(new(HalfRaised(isDark: true), HalfRaised(isDark: false)));

    /// <summary>The surface of pills with numbers on a screen's ground.</summary>
    public static readonly Surface Counter = OfTheme(new(Theme.Well.Dark, Theme.Surface.Light));

    /// <summary>
    /// The surface of elements that have to stand out from everything else: light in the dark theme, and dark in the light one.
    /// </summary>
    public static readonly Surface Inverted = new(Theme.Text, Theme.Ground);

    readonly ThemeColor? _line;

    /// <summary>Creates a coloured surface, on which all texts and icons have the same colour.</summary>
    public Surface(ThemeColor color, ThemeColor ink) : this(color, ink, ink, ink, ink) => IsColored = true;

    public bool IsColored { get; }

    /// <summary>The colour of thin lines between elements on this surface.</summary>
    public ThemeColor Line { get => _line ?? (IsColored ? Text : Theme.Line); init => _line = value; }

    /// <summary>The colour of the solid edge below a button with this surface.</summary>
    public ThemeColor Edge { get; init; } = Theme.Depth;

    /// <summary>The surface of cards that lie on this one.</summary>
    public Surface Card { get => field ?? this; init; }

    /// <summary>The surface of pills that lie on this one.</summary>
    public Surface Pill { get => field ?? Counter; init; }

    public ThemeColor this[Tone tone] => tone switch
    {
        Tone.Text => Text,
        Tone.Text2 => Text2,
        Tone.Mute => Mute,
        Tone.Accent => Accent,
    };

    /// <summary>Returns the surface that a component lies on.</summary>
    public static Surface Below(Component component) => Of(component.Object.Parent);

    /// <summary>
    /// Returns the surface that the element with this mark lies on. A ring in its colour makes the mark look cut out of the
    /// element.
    /// </summary>
    public static Surface BelowElementWith(Component mark)
    {
        var element = mark.Object.Parent;
        while (element != null && element.Get<ISurfaced>() == null)
            element = element.Parent;
        return Of(element?.Parent);
    }

    static Engine.Color HalfRaised(bool isDark) => Engine.Color.Lerp(Theme.Surface.In(isDark), Theme.Raised.In(isDark), 0.5f);

    static Surface Of(SceneObject? sceneObject) => sceneObject?.FindAbove<ISurfaced>()?.Surface ?? Screen;

    static Surface OfTheme(ThemeColor color) => new(color, Theme.Text, Theme.Text2, Theme.Mute, Theme.Accent);
}

/// <summary>Provides the surface for everything below it in the scene tree.</summary>
public interface ISurfaced
{
    Surface Surface { get; }
}
