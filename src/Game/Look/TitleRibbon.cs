using System.Numerics;
using Engine;
using Engine.Interface;
using SkiaSharp;

namespace Look;

/// <summary>The title of a popup, on a ribbon across its upper edge.</summary>
public sealed class TitleRibbon : Graphic, ISurfaced, IPreferredSize
{
    /// <summary>The share of the lip's colour in the lower half.</summary>
    const float Shading = 0.18f;

    const float Radius = 20;

    // The three slits at each end.
    const float SlitFromEnd = 29, SlitDistance = 21, SlitFromEdge = 26, SlitWidth = 6, SlitOpacity = 0.14f;

    /// <summary>The distance from the title to each end of the ribbon. A long title makes the ribbon longer.</summary>
    const float TitleFromEnd = 125;

    /// <summary>How far the ribbon reaches above the upper edge of the popup.</summary>
    public static readonly float Rise = Measures["rise"];

    static readonly float Width = Measures["width"], Height = Measures["height"], Slant = Measures["slant"];

    readonly Heading _title = new() { Place = Place.Fill(left: TitleFromEnd, right: TitleFromEnd) };

    public TitleRibbon()
    {
        Place = Place.Top(-Rise, Width, Height);
        Object.Add(new ContentFitter { FitsWidth = true, FitsHeight = false });
        Add(_title);
    }

    public TitleRibbon(string title) : this() => _title.Text = title;

    /// <inheritdoc cref="Text.Key"/>
    public string Key
    {
        set => _title.Key = value;
    }

    public Text Label => _title;

    public ColorStyleType Style { set => Colors = ButtonColors.Of(value); }

    public ButtonColors Colors { get; set => Redrawing.Set(ref field, value); } = ButtonColors.Of(ColorStyleType.Normal);

    public Surface Surface => Colors.Surface;

    public Vector2 PreferredSize => new(MathF.Max(Width, _title.PreferredSize.X + 2 * TitleFromEnd), Height);

    static DesignToken Measures => DesignToken.At("component.ribbon");

    protected override void Draw(SKCanvas canvas, SKSize size)
    {
        // Skews the canvas, so that the ribbon can be drawn as a rounded rectangle with vertical slits.
        canvas.Translate(Slant, 0);
        canvas.Skew(-Slant / size.Height, 0);
        var ribbon = SKRect.Create(size.Width - Slant, size.Height);
        SoftShadow.Button.Draw(canvas, ribbon, Radius);
        canvas.FillSplitLevel(ribbon, Radius, Colors.Face, Color.Lerp(Colors.Face, Colors.Lip, Shading));
        for (var x = SlitFromEnd; x < SlitFromEnd + 3 * SlitDistance; x += SlitDistance)
            foreach (var fromLeft in (ReadOnlySpan<float>)[x, ribbon.Width - x])
                canvas.DrawStroke(fromLeft, SlitFromEdge, fromLeft, ribbon.Height - SlitFromEdge, SlitWidth, Colors.Ink.Faded(SlitOpacity));
    }
}
