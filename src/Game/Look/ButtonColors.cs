using Engine;
using UI.Components;

namespace Look;

/// <summary>The colours of a button: its face, the edge below it, and what is written on it.</summary>
public sealed record ButtonColors(Color Face, Color Lip, Color Ink)
{
    static readonly ButtonColors[] OfStyles = Array.ConvertAll(Enum.GetNames<ColorStyleType>(), static name =>
    {
        var style = DesignToken.At("buttonStyle")[name];
        return new ButtonColors(style["normalColor"], style["shadowColor"], style["textColor"]);
    });

    public Surface Surface { get; } = new(Face, Ink);
    public Surface ReversedSurface { get; } = new(Ink, Face);

    public static ButtonColors Of(ColorStyleType style) => OfStyles[(int)style];
}
