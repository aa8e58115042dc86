using System.Numerics;
using Engine;
using Engine.Interface;
using SkiaSharp;

namespace Look;

/// <summary>
/// The game's coloured button: <c>new PillButton("Continue") { Place = Place.Bottom(100, PillButton.Medium) }</c>. Its colour
/// shows its purpose; a disabled one is grey.
/// </summary>
public class PillButton : FaceButton
{
    public static readonly Vector2 Large = Measures["large"], Medium = Measures["medium"], Small = Measures["small"];

    /// <summary>The share of the lip's colour in a face that is fully pressed.</summary>
    const float Shading = 0.22f;

    /// <summary>The distance between the content and the left and right ends of the button.</summary>
    private protected const float Sides = 28;

    static readonly float Lip = Measures["lip"], LightWidth = Measures["topLight"][0];
    static readonly Color Light = ((Color)Measures["topLight"][1]).WithAlpha(Measures["topLight"][2]);
    static readonly float MaxRadius = DesignToken.At("radius.buttonMost"), RadiusShare = DesignToken.At("radius.buttonShareOfHeight");

    /// <summary>Creates a button without a text, for other content.</summary>
    public PillButton() : this(new Row()) { }

    /// <summary>Creates a button with a text.</summary>
    public PillButton(string text) : this() => AddContent(new ButtonText(text));

    private protected PillButton(UiComponent content) : base(Lip, content, Sides) { }

    /// <inheritdoc cref="Text.Key"/>
    public string Key
    {
        init => AddContent(new ButtonText { Key = value });
    }

    /// <summary>The first label on the button. Throws an <see cref="InvalidOperationException"/> if there is none.</summary>
    public Label Label => field ??= Object.Find<Label>(inactiveToo: true) ?? throw new InvalidOperationException($"{Object.Path} has no label");

    /// <summary>Adds the icon with this name before the text.</summary>
    public string Icon
    {
        init
        {
            var icon = new ButtonIcon(value);
            AddContent(icon);
            icon.Object.MoveToBack();
        }
    }

    public ColorStyleType Style { set => Colors = ButtonColors.Of(value); }

    /// <summary>Whether the button casts a shadow. Buttons that lie flat on a panel don't.</summary>
    public bool HasShadow { get; init; } = true;

    public ButtonColors Colors { get; set => Redrawing.Set(ref field, value); } = ButtonColors.Of(ColorStyleType.Normal);

    private protected override Surface Surface => CurrentColors.Surface;

    /// <summary>The opacity of the face. The colour of the lip shows through it.</summary>
    private protected virtual float FaceOpacity => 1;

    /// <summary>Whether the button has its colour and its shadow. Otherwise it is grey.</summary>
    private protected virtual bool LooksUsable => Interactable;

    ButtonColors CurrentColors => LooksUsable ? Colors : ButtonColors.Unusable;

    static DesignToken Measures => DesignToken.At("component.button");

    private protected override void DrawFace(SKCanvas canvas, SKRect whole, SKRect face)
    {
        var radius = MathF.Min(MaxRadius, RadiusShare * whole.Height);
        if (LooksUsable && HasShadow)
            SoftShadow.Button.Draw(canvas, whole with { Top = face.Top }, radius, 1 - Depth);
        canvas.FillRounded(whole with { Top = face.Top }, radius, CurrentColors.Lip);
        var shaded = Color.Lerp(CurrentColors.Face, CurrentColors.Lip, Shading * Depth);
        canvas.FillRounded(face, radius, Color.Lerp(CurrentColors.Lip, shaded, FaceOpacity));
        canvas.DrawTopLight(face, radius, LightWidth, Light.Faded(1 - Depth));
    }
}
