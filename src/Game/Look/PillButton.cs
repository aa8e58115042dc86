using System.Numerics;
using Engine;
using Engine.Interface;
using SkiaSharp;
using UI.Components;

namespace Look;

/// <summary>
/// The coloured button: <c>new PillButton("Continue") { Place = Place.Bottom(100, PillButton.Medium) }</c>. Its colours tell
/// what it is for; what can't be used is grey.
/// </summary>
public class PillButton : FaceButton
{
    public static readonly Vector2 Large = Measures["large"], Medium = Measures["medium"], Small = Measures["small"];

    /// <summary>How much the lip's colour shades a face that is pressed.</summary>
    const float Shading = 0.22f;

    const float Sides = 28;

    // Words grow with their button, but less than it does.
    const float LeastTextSize = 20, TextShareOfHeight = 0.22f, IconShareOfText = 1.1f;

    static readonly float Lip = Measures["lip"], LightWidth = Measures["topLight"][0];
    static readonly Color Light = ((Color)Measures["topLight"][1]).WithAlpha(Measures["topLight"][2]);
    static readonly float MostRadius = DesignToken.At("radius.buttonMost"), RadiusShare = DesignToken.At("radius.buttonShareOfHeight");
    static readonly ButtonColors Unusable = ButtonColors.Of(ColorStyleType.Disable);

    Heading? _words;
    Icon? _sign;

    public PillButton() : this(new Row()) { }

    public PillButton(string text) : this() => Text = text;

    private protected PillButton(UiComponent content) : base(Lip, content, Sides) { }

    public string Text { get => Label.Text; set => Label.Text = value; }

    /// <inheritdoc cref="Text.Key"/>
    public string Key
    {
        init => AddContent(_words = new() { Key = value });
    }

    /// <summary>The words of a button that says one thing; any other has its own content.</summary>
    public Label Label
    {
        get
        {
            if (_words == null)
                AddContent(_words = new());
            return _words;
        }
    }

    /// <summary>The name of an icon before the text.</summary>
    public string Icon
    {
        init
        {
            AddContent(_sign = new(value));
            _sign.Object.MoveToBack();
        }
    }

    public ColorStyleType Style { set => Colors = ButtonColors.Of(value); }

    public ButtonColors Colors { get; set => Redrawing.Set(ref field, value); } = ButtonColors.Of(ColorStyleType.Normal);

    private protected override Surface Surface => Shown.Surface;

    ButtonColors Shown => Interactable ? Colors : Unusable;

    static DesignToken Measures => DesignToken.At("component.button");

    /// <summary>The corner of a button of this height.</summary>
    public static float RadiusOf(float height) => MathF.Min(MostRadius, RadiusShare * height);

    protected override void OnCreated()
    {
        var size = LeastTextSize + TextShareOfHeight * Rect.Height;
        if (_words != null)
            _words.FontSize = size;
        if (_sign != null)
            _sign.Place = Place.Centre(size * IconShareOfText, size * IconShareOfText);
    }

    private protected override void DrawFace(SKCanvas canvas, SKRect whole, SKRect face)
    {
        var radius = RadiusOf(whole.Height);
        if (Interactable)
            SoftShadow.Button.Draw(canvas, whole, radius);
        canvas.FillRounded(whole with { Top = face.Top }, radius, Shown.Lip);
        canvas.FillRounded(face, radius, Color.Lerp(Shown.Face, Shown.Lip, Shading * Depth));
        canvas.DrawTopLight(face, radius, LightWidth, Light.Faded(1 - Depth));
    }
}
