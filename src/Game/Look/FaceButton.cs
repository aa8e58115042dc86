using Engine;
using Engine.Interface;
using Engine.Tweens;
using SkiaSharp;

namespace Look;

/// <summary>
/// A button whose face lies on a solid lip. Pressing it moves the face down, with everything on it, until the lip is covered.
/// </summary>
public abstract class FaceButton : Button
{
    static readonly Motion Down = Motion.Of("buttonDown"), Up = Motion.Of("buttonUp");

    readonly UiComponent _content;
    readonly float _lip, _sides;

    /// <param name="lip">The height of the lip, which is part of the button's height.</param>
    /// <param name="content">The component that holds everything on the face.</param>
    /// <param name="sides">The distance between the content and the left and right ends of the button.</param>
    private protected FaceButton(float lip, UiComponent content, float sides = 0)
    {
        _lip = lip;
        _content = content;
        _sides = sides;
        PlaceContent();
        Object.Add(new Face(this));
        Add(content);
        StateChanged += Move;
    }

    /// <summary>Adds components to the face, from back to front.</summary>
    public UiComponent[] Content
    {
        init => AddContent(value);
    }

    /// <summary>The surface of the face, which determines the colours of everything on it.</summary>
    private protected abstract Surface Surface { get; }

    /// <summary>How far the face is pressed down, from 0 to 1; slightly below 0 when it springs back.</summary>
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

    /// <summary>Draws the face and the lip.</summary>
    /// <param name="canvas">A canvas whose origin is the upper left corner of the button.</param>
    /// <param name="whole">The rectangle of the face and the lip together.</param>
    /// <param name="face">The current rectangle of the face.</param>
    private protected abstract void DrawFace(SKCanvas canvas, SKRect whole, SKRect face);

    private protected void AddContent(params ReadOnlySpan<UiComponent> content) => _content.Add(content);

    void PlaceContent() => _content.Place = Place.Fill(_sides, _lip * Depth, _sides, _lip * (1 - Depth));

    void Move()
    {
        // The button may have been enabled or disabled, which changes its colours but doesn't move the face.
        Redrawing.Request();
        Tween.EndAll(this);
        var (end, (seconds, curve)) = IsPressed ? (1, Down) : (0, Up);
        if (Depth != end)
            Tween.Float(() => Depth, depth => Depth = depth, end, seconds).Ease(curve).Real().Target(this).LinkTo(this);
    }

    sealed class Face(FaceButton button) : Graphic, ISurfaced
    {
        public Surface Surface => button.Surface;

        protected override float Reach => SoftShadow.Button.Reach;

        protected override void Draw(SKCanvas canvas, SKSize size)
        {
            var face = SKRect.Create(0, button._lip * button.Depth, size.Width, size.Height - button._lip);
            button.DrawFace(canvas, SKRect.Create(size), face);
        }
    }
}
