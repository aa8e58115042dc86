using Engine;

namespace Look;

/// <summary>Marks the player's own bird among others.</summary>
public sealed class YouPill : Pill
{
    const float TextShare = 0.62f;

    static readonly Surface Ink = new((Color)DesignToken.At("color.brand.ink"), (Color)DesignToken.At("color.brand.halo"));

    public YouPill(float height)
    {
        Material = Ink;
        Add(new Heading { Key = "Lava.You", FontSize = TextShare * height });
    }
}
