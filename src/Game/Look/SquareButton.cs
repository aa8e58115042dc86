using System.Numerics;
using Engine;
using Engine.Interface;
using SkiaSharp;

namespace Look;

/// <summary>The button with a sign on it, in the colours of a card.</summary>
public class SquareButton : FaceButton
{
    /// <summary>How much a face that is pressed is shaded: one without a lip has nowhere to go.</summary>
    const float Shading = 0.3f;

    /// <summary>The usual ones, and those above the board. A face is a square, and below it is the lip.</summary>
    public static readonly Vector2 Size = WithFace(Measures["size"]), GameSize = WithFace(Measures["gameSize"]);

    static readonly float Radius = DesignToken.At("radius.squareButton");

    readonly Icon _icon;

    public SquareButton(string icon) : this(icon, Measures["icon"], Measures["lip"]) { }

    private protected SquareButton(string icon, float iconSize, float lip) : base(lip, new Area())
    {
        AddContent(_icon = new(icon, iconSize));
        StateChanged += () => _icon.Color = _icon.Color.WithAlpha(Interactable ? 1 : Look.Icon.Dimmed);
    }

    /// <summary>The sign itself, for one that has to change.</summary>
    public Image Icon => _icon;

    private protected override Surface Surface => Surface.Below(this).Card;

    static DesignToken Measures => DesignToken.At("component.squareButton");

    static Vector2 WithFace(float length) => new(length, length + Measures["lip"]);

    private protected override void DrawFace(SKCanvas canvas, SKRect whole, SKRect face)
    {
        if (face.Bottom < whole.Bottom)
            canvas.FillRounded(whole with { Top = face.Top }, Radius, Surface.Edge.Now);
        canvas.FillRounded(face, Radius, Color.Lerp(Surface.Color.Now, Surface.Edge.Now, Shading * Depth));
    }
}

/// <summary>Lies in an upper corner of a popup.</summary>
public abstract class CornerButton : SquareButton
{
    private protected static readonly float Inset = DesignToken.At("component.popup.closeInset"), Length = DesignToken.At("component.popup.close");

    private protected CornerButton(string icon) : base(icon, Length / 2, lip: 0) { }
}

/// <summary>Explains what the popup is about.</summary>
public sealed class InfoButton : CornerButton
{
    public InfoButton() : base("info") => Place = Place.At(Inset, Inset, Length, Length);
}

/// <summary>Closes the popup in whose corner it lies; the Escape key does so too.</summary>
public sealed class CloseButton : CornerButton
{
    public CloseButton() : base("close")
    {
        Place = Place.UpperRight(Inset, Inset, Length, Length);
        TakesEscape = true;
    }
}
