using Engine;
using Engine.Interface;
using Engine.Tweens;
using SkiaSharp;

namespace Look;

/// <summary>
/// A button whose face stands on a solid lip. Under the finger the face goes down with all that stands on it, until the
/// lip is gone.
/// </summary>
public abstract class FaceButton : Button
{
    static readonly float DownSeconds = DesignToken.At("motion.buttonDown")[0], UpSeconds = DesignToken.At("motion.buttonUp")[0];

    readonly UiComponent _content;
    readonly float _lip, _sides;

    /// <param name="lip">The lip's height; the whole height of the button includes it.</param>
    /// <param name="content">Holds what stands on the face.</param>
    /// <param name="sides">How far the content keeps away from the left and the right end.</param>
    private protected FaceButton(float lip, UiComponent content, float sides = 0)
    {
        (_lip, _content, _sides) = (lip, content, sides);
        PlaceContent();
        Object.Add(new Face(this));
        Add(content);
        StateChanged += Move;
    }

    /// <summary>What stands on the face, from back to front.</summary>
    public UiComponent[] Content
    {
        init => AddContent(value);
    }

    /// <summary>The surface of the face: what stands on it takes its colours from there.</summary>
    private protected abstract Surface Surface { get; }

    /// <summary>How far down the face is, from 0 to 1; a little less than 0 when it jumps up.</summary>
    private protected float Depth
    {
        get;
        private set
        {
            if (field == value)
                return;
            field = value;
            PlaceContent();
        }
    }

    /// <param name="canvas">Counts from the button's upper left corner.</param>
    /// <param name="whole">The room of face and lip.</param>
    /// <param name="face">Where the face is now.</param>
    private protected abstract void DrawFace(SKCanvas canvas, SKRect whole, SKRect face);

    private protected void AddContent(params ReadOnlySpan<UiComponent> content) => _content.Add(content);

    void PlaceContent() => _content.Place = Place.Fill(_sides, _lip * Depth, _sides, _lip * (1 - Depth));

    void Move()
    {
        // It may have become grey, without moving.
        Redrawing.Request();
        Tween.EndAll(this);
        var (end, seconds, ease) = IsPressed ? (1, DownSeconds, Ease.Linear) : (0, UpSeconds, Ease.OutBack);
        if (Depth != end)
            Tween.Float(() => Depth, depth => Depth = depth, end, seconds).Ease(ease).Real().Target(this).LinkTo(this);
    }

    sealed class Face(FaceButton button) : Graphic, ISurfaced
    {
        public Surface Surface => button.Surface;

        protected override void Draw(SKCanvas canvas, SKSize size)
        {
            var face = SKRect.Create(0, button._lip * button.Depth, size.Width, size.Height - button._lip);
            button.DrawFace(canvas, SKRect.Create(size), face);
        }
    }
}
