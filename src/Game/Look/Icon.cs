using Engine;
using Engine.Interface;
using SkiaSharp;

namespace Look;

/// <summary>
/// A picture that comes with the game: "coin", "avatars/owl". Signs of one colour take the one that can be read where they
/// stand; objects have their own. Without a picture nothing is seen.
/// </summary>
public class Icon : Image
{
    /// <summary>What is left to see of one that stands on something that can't be used.</summary>
    public const float Dimmed = 0.38f;

    public Icon() { }

    public Icon(string name) => Picture = Pictures.Icon(name);

    public Icon(string name, float size) : this(name) => Place = Place.Centre(size, size);

    public Tone Tone { get; set => Redrawing.Set(ref field, value); }

    protected override Color UsualColor => Surface.Below(this)[Tone].Now;

    protected override void Draw(SKCanvas canvas, SKSize size)
    {
        if (Picture != null)
            base.Draw(canvas, size);
    }
}
