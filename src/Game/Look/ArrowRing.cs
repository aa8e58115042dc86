using System.Numerics;
using Engine;
using SkiaSharp;

namespace Look;

/// <summary>The background of a screen, with a ring of arrows around a light.</summary>
public abstract class ArrowRing : Ground
{
    /// <summary>
    /// The distances from the middle of the head's cell to the tip of the head, and from the middle of the tail's cell to the end
    /// of the tail, in cells.
    /// </summary>
    const float HeadReach = 0.44f, TailReach = 0.42f;

    static readonly SKPaint Paint = new() { IsAntialias = true };

    readonly (float Degrees, float Tail, SKPath Outline)[] _arrows;
    readonly float _cell;
    readonly bool _pointsInward;

    /// <param name="count">The number of arrows. The first one is above the middle.</param>
    /// <param name="cell">The size of a cell of the arrows, in canvas units.</param>
    /// <param name="kinds">The distances of the tail and the head from the ring's middle, for a few neighbouring arrows. This
    /// pattern repeats all around the ring.</param>
    private protected ArrowRing(int count, float cell, params (float Tail, float Head)[] kinds)
        : this(cell, Spread(count, kinds)) { }

    /// <param name="cell">The size of a cell of the arrows, in canvas units.</param>
    /// <param name="arrows">The direction of each arrow, in degrees clockwise from the right, and the distances of its tail and its
    /// head from the ring's middle.</param>
    private protected ArrowRing(float cell, (float Degrees, float Tail, float Head)[] arrows)
    {
        (_cell, _pointsInward) = (cell, arrows[0].Head < arrows[0].Tail);
        _arrows = Array.ConvertAll(arrows, arrow => (arrow.Degrees, arrow.Tail, MakeOutline(MathF.Abs(arrow.Head - arrow.Tail) / cell)));
    }

    /// <summary>The progress of the arrows' flight, from 0 at its start to 1 when they are in their places.</summary>
    public float Arrived { get; set => Redrawing.Set(ref field, value); } = 1;

    /// <summary>The scale of the ring when <see cref="Arrived"/> is 0.</summary>
    private protected abstract float FirstScale { get; }

    private protected abstract Color ColorOf(int arrow);

    /// <summary>Returns the scale of the ring on a screen of this size when <see cref="Arrived"/> is 1.</summary>
    private protected virtual float ScaleIn(SKSize screen) => 1;

    protected override void Draw(SKCanvas canvas, SKSize size)
    {
        base.Draw(canvas, size);
        var middle = FindLight(size);
        canvas.Translate(middle.X, middle.Y);
        canvas.Scale(float.Lerp(FirstScale, ScaleIn(size), Arrived));
        foreach (var (i, (degrees, tail, outline)) in _arrows.Index())
        {
            Paint.Color = ColorOf(i);
            canvas.Save();
            canvas.RotateDegrees(degrees);
            canvas.Translate(tail, 0);
            canvas.Scale(_pointsInward ? -_cell : _cell, _cell);
            canvas.DrawPath(outline, Paint);
            canvas.Restore();
        }
    }

    static (float Degrees, float Tail, float Head)[] Spread(int count, (float Tail, float Head)[] kinds)
    {
        const float Up = -90;
        var arrows = new (float Degrees, float Tail, float Head)[count];
        for (var i = 0; i < count; i++)
        {
            var (tail, head) = kinds[i % kinds.Length];
            arrows[i] = (Up + i * 360f / count, tail, head);
        }
        return arrows;
    }

    /// <summary>Returns an arrow of this length, in cells, that flies to the right. The end of its tail is at (0, 0).</summary>
    static SKPath MakeOutline(float length)
    {
        Vector2 tailMiddle = new(TailReach, 0), headMiddle = new(length - HeadReach, 0);
        // Cells are given by their upper left corners.
        var toCorner = new Vector2(-0.5f);
        return ArrowPicture.MakeOutline([tailMiddle + toCorner, headMiddle + toCorner]);
    }
}

/// <summary>A background for rewards: a ring of arrows in all colours that fly outwards.</summary>
public sealed class Volley : ArrowRing
{
    /// <summary>The index of the first arrow's colour in <see cref="Birds.All"/>.</summary>
    const int FirstColor = 3;

    public Volley() : base(count: 20, cell: 60, (356, 458), (298, 466), (338, 452), (312, 456))
    {
        LightAt = new(540, 618);
        LightRadius = 720;
        Light = ThemeColor.At("win", "light");
    }

    private protected override float FirstScale => 0;

    private protected override Color ColorOf(int arrow) => Birds.All[(arrow + FirstColor) % Birds.All.Count].Now;
}

/// <summary>A background for rewards in a wide window: arrows that fly off to the left and to the right.</summary>
public class WideVolley : ArrowRing
{
    /// <summary>The half axes, in canvas units, and the exponent of the superellipse on which the arrows' tails lie.</summary>
    const float HalfWidth = 800, HalfHeight = 1010, Power = 4;

    /// <summary>The distance between the middle and the outermost head, with some margin, in canvas units.</summary>
    const float FarthestHead = 1340;

    /// <summary>
    /// The direction of each arrow, in degrees clockwise from the right, the distance between its tail and the superellipse, its
    /// length and its colour.
    /// </summary>
    static readonly (float Degrees, float Beyond, float Length, ThemeColor Color)[] Arrows =
    [
        (-28, 0, 400, Birds.Flamingo), (-17, 20, 480, Birds.Jay), (-6, 120, 320, Birds.Owl), (5, 10, 300, Birds.Kingfisher),
        (16, 110, 420, Birds.Goldfinch), (27, 20, 460, Birds.Greenfinch), (38, 40, 250, Birds.Flamingo),
        (142, 30, 260, Birds.Jay), (153, 90, 440, Birds.Owl), (164, 0, 310, Birds.Greenfinch), (175, 100, 390, Birds.Kingfisher),
        (186, 10, 500, Birds.Goldfinch), (197, 110, 330, Birds.Flamingo), (208, 10, 340, Birds.Jay),
    ];

    public WideVolley() : base(cell: 96, Array.ConvertAll(Arrows, static arrow => (arrow.Degrees, TailOf(arrow), TailOf(arrow) + arrow.Length)))
    {
        LightAt = new(540, 960);
        IsCentred = true;
        LightRadius = 1250;
        Light = ThemeColor.At("win", "light");
    }

    private protected override float FirstScale => 0;

    private protected override Color ColorOf(int arrow) => Arrows[arrow].Color.Now;

    private protected override float ScaleIn(SKSize screen) => MathF.Min(1, screen.Width / 2 / FarthestHead);

    static float TailOf((float Degrees, float Beyond, float Length, ThemeColor Color) arrow)
    {
        var (sin, cos) = MathF.SinCos(arrow.Degrees * MathF.PI / 180);
        // This sum grows with the distance from the middle to the given power, and is 1 on the superellipse.
        var sumAtDistance1 = MathF.Pow(MathF.Abs(cos) / HalfWidth, Power) + MathF.Pow(MathF.Abs(sin) / HalfHeight, Power);
        var toSuperellipse = MathF.Pow(sumAtDistance1, -1 / Power);
        return toSuperellipse + arrow.Beyond;
    }
}

/// <summary>
/// The background for the announcement of a special level: arrows that fly in from all sides and point at the middle.
/// </summary>
public sealed class Siege : ArrowRing
{
    /// <summary>How much secondary texts are tinted with the arrows' colour, and how much pills are darkened, from 0 to 1.</summary>
    const float Text2Tint = 0.26f, PillShade = 0.36f;

    /// <summary>The distance between the tails and the middle, in canvas units: beyond the edge of any window.</summary>
    const float Tail = 4000;

    /// <summary>The colour indexes of successive arrows. Neighbours always differ, also where the pattern is repeated.</summary>
    static readonly int[] ColorPattern = [1, 0, 2, 1, 0];

    readonly Color[] _colors;

    /// <param name="kind">"Hard", "SuperHard" or "Time".</param>
    public Siege(string kind) : base(count: 22, cell: 80, (Tail, 458), (Tail, 543), (Tail, 479), (Tail, 511))
    {
        var colors = DesignToken.At("announce")[kind];
        _colors = [.. colors["arrows"].Items.Select(static color => (Color)color)];
        Color edge = colors["edge"], text = colors["text"];
        var text2 = Color.Lerp(text, _colors[0], Text2Tint);
        LightAt = new(540, 960);
        IsCentred = true;
        LightRadius = 1100;
        Light = (Color)colors["center"];
        Surface = new(edge, text, text2, Mute: text2, Accent: text) { Pill = new(Color.Lerp(edge, Color.Black, PillShade), text) };
    }

    private protected override float FirstScale => 3;

    private protected override Color ColorOf(int arrow) => _colors[ColorPattern[arrow % ColorPattern.Length]];
}

/// <summary>The background for the prize of a lava quest: a ring of arrows in the colours of embers that fly outwards.</summary>
public sealed class EmberVolley : ArrowRing
{
    static readonly DesignToken Lava = DesignToken.At("lava");

    /// <summary>The colours of five successive arrows, which differ in length too.</summary>
    static readonly Color[] Colors = [DesignToken.At("color.brand.goldLight"), Lava["streaks"][1], DesignToken.At("buttonStyle.Hard.normalColor"), Lava["streaks"][1], Lava["panelText"]];

    public EmberVolley() : base(count: 20, cell: 60, (330, 481), (322, 412), (316, 432), (310, 440), (326, 420))
    {
        LightAt = new(540, 600);
        IsCentred = true;
        LightRadius = 800;
        Light = Glow;
        Surface = LavaRiver.Shore;
    }

    internal static Color Glow => Lava["embers"][1];

    private protected override float FirstScale => 0;

    private protected override Color ColorOf(int arrow) => ColorAt(arrow);

    internal static Color ColorAt(int arrow) => Colors[arrow % Colors.Length];
}

/// <summary>The background for the prize of a lava quest in a wide window: arrows in the colours of embers.</summary>
public sealed class WideEmberVolley : WideVolley
{
    public WideEmberVolley() => (Light, Surface) = (EmberVolley.Glow, LavaRiver.Shore);

    private protected override Color ColorOf(int arrow) => EmberVolley.ColorAt(arrow);
}
