using Engine.Text;

namespace Look;

/// <summary>The sizes and weights of the game's texts.</summary>
public static class TextStyles
{
    public static readonly TextStyle Display = Of("display") with { Spacing = -1 };
    public static readonly TextStyle Number = Of("number");
    public static readonly TextStyle Title = Of("title");
    public static readonly TextStyle Heading = Of("heading");
    public static readonly TextStyle Label = Of("label");
    public static readonly TextStyle Body = Of("body") with { ColoredWeight = FontWeight.Bold };
    public static readonly TextStyle Small = Of("small");
    public static readonly TextStyle Tag = Of("tag");

    static TextStyle Of(string name)
    {
        var style = DesignToken.At("type.styles")[name];
        // Written as [size, line height, weight].
        return new(style[0], style[1], (FontWeight)(int)(float)style[2]);
    }
}
