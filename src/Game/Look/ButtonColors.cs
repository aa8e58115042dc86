using Engine;
using UI.Components;

namespace Look;

/// <summary>The colours of a button: its face, the edge below it, and what is written on it.</summary>
public sealed record ButtonColors(Color Face, Color Lip, Color Ink)
{
    /// <summary>Those of the piggy bank, for its ribbon.</summary>
    public static readonly ButtonColors Piggy = Read(DesignToken.At("piggy"));

    static readonly ButtonColors[] OfStyles = Array.ConvertAll(Enum.GetNames<ColorStyleType>(), static name => Read(DesignToken.At("buttonStyle")[name]));

    public Surface Surface { get; } = new(Face, Ink) { Edge = Lip };
    public Surface ReversedSurface { get; } = new(Ink, Face);

    public static ButtonColors Of(ColorStyleType style) => OfStyles[(int)style];

    static ButtonColors Read(DesignToken colors) => new(colors["normalColor"], colors["shadowColor"], colors["textColor"]);
}
