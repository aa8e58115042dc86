using Engine;
using Engine.Interface;
using SkiaSharp;

namespace Look;

/// <summary>
/// A picture from the game's content, such as "coin" or "avatars/owl". Icons of one colour take a colour that is readable on the
/// surface below them; others keep their own colours. Without a picture, nothing is drawn.
/// </summary>
public class Icon : Image
{
    /// <summary>The opacity of an icon on a disabled control.</summary>
    public const float Dimmed = 0.38f;

    public Icon() { }

    public Icon(string name) => Picture = Pictures.Icon(name);

    public Icon(string name, float size) : this(name) => Place = Place.Centre(size, size);

    public Tone Tone { get; set => Redrawing.Set(ref field, value); }

    protected override Color DefaultColor => Surface.Below(this)[Tone].Now;

    protected override void Draw(SKCanvas canvas, SKSize size)
    {
        if (Picture != null)
            base.Draw(canvas, size);
    }
}
