using System.Numerics;
using Engine;
using Engine.Interface;
using SkiaSharp;

namespace Look;

/// <summary>A square button with an icon, in the colours of a card.</summary>
public class SquareButton : FaceButton
{
    /// <summary>
    /// The share of the edge's colour in a face that is fully pressed. A button without a lip shows only by this that it is
    /// pressed.
    /// </summary>
    const float Shading = 0.3f;

    /// <summary>The size of usual buttons, and of those above the board: a square face with the lip below it.</summary>
    public static readonly Vector2 Size = WithFace(Measures["size"]), GameSize = WithFace(Measures["gameSize"]);

    static readonly float Radius = DesignToken.At("radius.squareButton");

    readonly Icon _icon;

    public SquareButton(string icon) : this(icon, Measures["icon"], Measures["lip"]) { }

    private protected SquareButton(string icon, float iconSize, float lip) : base(lip, new Area())
    {
        AddContent(_icon = new(icon, iconSize));
        StateChanged += () => _icon.Color = _icon.Color.WithAlpha(Interactable ? 1 : Look.Icon.Dimmed);
    }

    /// <summary>The icon, for buttons that change it.</summary>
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

/// <summary>A small square button in an upper corner of a popup.</summary>
public abstract class CornerButton : SquareButton
{
    private protected static readonly float Inset = DesignToken.At("component.popup.closeInset"), Length = DesignToken.At("component.popup.close");

    private protected CornerButton(string icon) : base(icon, iconSize: Length / 2, lip: 0) { }
}

/// <summary>The button in the upper left corner of a popup that leads to an explanation.</summary>
public sealed class InfoButton : CornerButton
{
    public InfoButton() : base("info") => Place = Place.At(Inset, Inset, Length, Length);
}

/// <summary>The button in the upper right corner of a popup that closes it. The Escape key clicks it too.</summary>
public sealed class CloseButton : CornerButton
{
    public CloseButton() : base("close")
    {
        Place = Place.UpperRight(Inset, Inset, Length, Length);
        TakesEscape = true;
    }
}
