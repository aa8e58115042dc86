using Engine;

namespace Look;

/// <summary>The colours of a button: its face, the edge below it, and what is written on it.</summary>
public sealed record ButtonColors(Color Face, Color Lip, Color Ink)
{
    /// <summary>The colours of the piggy bank's ribbon.</summary>
    public static readonly ButtonColors Piggy = Read(DesignToken.At("piggy"));

    static readonly ButtonColors[] OfStyles = Array.ConvertAll(Enum.GetNames<ColorStyleType>(), static name => OfName(name));
    static readonly ButtonColors UnusableInLight = OfName("DisableLight");

    /// <summary>
    /// The colours of a disabled button. They are close to those of the ground in both themes, so that it doesn't catch the eye.
    /// </summary>
    public static ButtonColors Unusable => Theme.Darkness switch
    {
        0 => UnusableInLight,
        1 => Of(ColorStyleType.Disable),
        var share => Lerp(UnusableInLight, Of(ColorStyleType.Disable), share),
    };

    public Surface Surface { get; } = new(Face, Ink) { Edge = Lip };
    public Surface ReversedSurface { get; } = new(Ink, Face);

    public static ButtonColors Of(ColorStyleType style) => OfStyles[(int)style];

    static ButtonColors Lerp(ButtonColors from, ButtonColors to, float share) =>
        new(Color.Lerp(from.Face, to.Face, share), Color.Lerp(from.Lip, to.Lip, share), Color.Lerp(from.Ink, to.Ink, share));

    static ButtonColors OfName(string name) => Read(DesignToken.At("buttonStyle")[name]);

    static ButtonColors Read(DesignToken colors) => new(colors["normalColor"], colors["shadowColor"], colors["textColor"]);
}
