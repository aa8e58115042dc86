using System.Numerics;
using Engine;
using Engine.Interface;
using SkiaSharp;

namespace Look;

/// <summary>
/// A bird in a ring, for the participants of a lava quest. A hundred of them may move at the same time, so each bird is drawn
/// only once for each colour of the ring, and the pixels are cached.
/// </summary>
public sealed class BirdDisc : Graphic
{
    /// <summary>
    /// The width of the ring, the offset and the blur of the shadow, and the margin around the disc, as shares of the radius.
    /// </summary>
    const float RingWidth = 0.1f, ShadowBelow = 0.1f, ShadowBlur = 0.16f, Around = 0.3f;

    const float ShadowOpacity = 0.3f;

    /// <summary>The radius of a disc in its cached picture, which is scaled to the size on the screen.</summary>
    const float Radius = 100;

    static readonly Dictionary<(Picture Bird, bool IsGold), KeptPicture> Discs = [];
    static readonly Color White = DesignToken.At("lava.panelText"), Gold = DesignToken.At("color.brand.gold");

    /// <summary>Returns the place of a disc with this middle, measured from the parent's upper left corner.</summary>
    public static Place PlaceAt(float x, float y, float radius) => Place.At(x - radius, y - radius, 2 * radius, 2 * radius);

    /// <summary>Creates a disc with one of the game's birds, such as "owl", at this place.</summary>
    public static BirdDisc Of(string bird, float x, float y, float radius) => new() { Bird = Pictures.Icon($"avatars/{bird}"), Place = PlaceAt(x, y, radius) };

    public Picture? Bird { get; set => Redrawing.Set(ref field, value); }

    /// <summary>Whether the ring is golden instead of white, as for the player's own bird and for winners.</summary>
    public bool IsGold { get; set => Redrawing.Set(ref field, value); }

    protected override bool IsOneShape => true;

    protected override void Draw(SKCanvas canvas, SKSize size)
    {
        if (Bird == null)
            return;
        if (!Discs.TryGetValue((Bird, IsGold), out var disc))
            Discs[(Bird, IsGold)] = disc = new(MakeDisc(Bird, IsGold ? Gold : White));
        disc.Draw(canvas, SKRect.Inflate(SKRect.Create(size), Around / 2 * size.Width, Around / 2 * size.Height), Tint);
    }

    static DrawnPicture MakeDisc(Picture bird, Color ring) => new(new Vector2(2 * Radius * (1 + Around)), (canvas, _) =>
    {
        canvas.Translate(Radius * (1 + Around), Radius * (1 + Around));
        using var blur = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, sigma: ShadowBlur * Radius / 2);
        using var shadow = new SKPaint { IsAntialias = true, MaskFilter = blur, Color = Color.Black.WithAlpha(ShadowOpacity) };
        canvas.DrawCircle(0, ShadowBelow * Radius, Radius, shadow);
        canvas.FillCircle(0, 0, Radius, ring);
        var inside = SKRect.Inflate(SKRect.Empty, Radius * (1 - RingWidth), Radius * (1 - RingWidth));
        canvas.ClipRounded(inside, inside.Width / 2);
        bird.Draw(canvas, inside, Color.White);
    });
}
