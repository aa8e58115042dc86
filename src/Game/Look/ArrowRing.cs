using Engine;
using SkiaSharp;

namespace Look;

/// <summary>Arrows all around a light.</summary>
public abstract class ArrowRing : Ground
{
    /// <summary>Where the outline of an arrow begins, in lengths of its cells.</summary>
    const float TailEnd = 0.08f;

    /// <summary>What head and tail have beyond the middles of their cells, together.</summary>
    const float BeyondMiddles = 0.86f;

    static readonly SKPaint Paint = new() { IsAntialias = true };

    readonly (float Degrees, float Tail, SKPath Outline)[] _arrows;
    readonly float _cell;
    readonly bool _pointsInward;

    /// <param name="count">How many arrows there are.</param>
    /// <param name="cell">The size of the cells of a board with such arrows.</param>
    /// <param name="kinds">How far the ends of an arrow are from the middle, for a few neighbours; this repeats all around.</param>
    private protected ArrowRing(int count, float cell, params (float Tail, float Head)[] kinds)
        : this(cell, [.. Enumerable.Range(0, count).Select(i => (i * 360f / count - 90, kinds[i % kinds.Length].Tail, kinds[i % kinds.Length].Head))]) { }

    /// <param name="cell">The size of the cells of a board with such arrows.</param>
    /// <param name="arrows">For each its direction, clockwise from the right, and how far its ends are from the middle.</param>
    private protected ArrowRing(float cell, (float Degrees, float Tail, float Head)[] arrows)
    {
        (_cell, _pointsInward) = (cell, arrows[0].Head < arrows[0].Tail);
        _arrows = Array.ConvertAll(arrows, arrow =>
            (arrow.Degrees, arrow.Tail, ArrowPicture.MakeOutline([default, new(MathF.Abs(arrow.Head - arrow.Tail) / cell - BeyondMiddles, 0)])));
    }

    /// <summary>How far the arrows have come, from 0 to 1, where they are in their places.</summary>
    public float Arrived { get; set => Redrawing.Set(ref field, value); } = 1;

    /// <summary>How large the ring is when the arrows have only begun.</summary>
    private protected abstract float FirstScale { get; }

    private protected abstract Color ColorOf(int arrow);

    /// <summary>How large the ring is in the end on a screen of this size.</summary>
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
            canvas.Translate(-TailEnd, -0.5f);
            canvas.DrawPath(outline, Paint);
            canvas.Restore();
        }
    }
}

/// <summary>Behind what is won: a quiver let loose.</summary>
public sealed class Volley : ArrowRing
{
    const int FirstColor = 3;

    public Volley() : base(count: 20, cell: 60, (356, 458), (298, 466), (338, 452), (312, 456)) =>
        (LightAt, LightRadius, Light) = (new(540, 618), 720, ThemeColor.At("win", "light"));

    private protected override float FirstScale => 0;

    private protected override Color ColorOf(int arrow) => Birds.All[(arrow + FirstColor) % Birds.All.Count].Now;
}

/// <summary>Behind what is won in a wide window: arrows that fly off on both sides of it.</summary>
public sealed class WideVolley : ArrowRing
{
    /// <summary>The tails are on a ring around the middle that is nearly a rectangle: its half axes, and how straight its sides are.</summary>
    const float HalfWidth = 800, HalfHeight = 1010, Power = 4;

    /// <summary>From the middle to the outermost head, with some air.</summary>
    const float FarthestHead = 1340;

    /// <summary>Clockwise from the right: the direction, how far beyond the ring the arrow begins, its length and its colour.</summary>
    static readonly (float Degrees, float Beyond, float Length, ThemeColor Color)[] Arrows =
    [
        (-28, 0, 400, Birds.Flamingo), (-17, 20, 480, Birds.Jay), (-6, 120, 320, Birds.Owl), (5, 10, 300, Birds.Kingfisher),
        (16, 110, 420, Birds.Goldfinch), (27, 20, 460, Birds.Greenfinch), (38, 40, 250, Birds.Flamingo),
        (142, 30, 260, Birds.Jay), (153, 90, 440, Birds.Owl), (164, 0, 310, Birds.Greenfinch), (175, 100, 390, Birds.Kingfisher),
        (186, 10, 500, Birds.Goldfinch), (197, 110, 330, Birds.Flamingo), (208, 10, 340, Birds.Jay),
    ];

    public WideVolley() : base(cell: 96, Array.ConvertAll(Arrows, static arrow => (arrow.Degrees, TailOf(arrow), TailOf(arrow) + arrow.Length))) =>
        (LightAt, IsCentred, LightRadius, Light) = (new(540, 960), true, 1250, ThemeColor.At("win", "light"));

    private protected override float FirstScale => 0;

    private protected override Color ColorOf(int arrow) => Arrows[arrow].Color.Now;

    private protected override float ScaleIn(SKSize screen) => MathF.Min(1, screen.Width / 2 / FarthestHead);

    static float TailOf((float Degrees, float Beyond, float Length, ThemeColor Color) arrow)
    {
        var (sin, cos) = MathF.SinCos(arrow.Degrees * MathF.PI / 180);
        return MathF.Pow(MathF.Pow(MathF.Abs(cos) / HalfWidth, Power) + MathF.Pow(MathF.Abs(sin) / HalfHeight, Power), -1 / Power) + arrow.Beyond;
    }
}

/// <summary>Around the announcement of a level that is special: the same arrows, but now they come at the player.</summary>
public sealed class Siege : ArrowRing
{
    const float ToText2 = 0.26f, PillOpacity = 0.36f;

    /// <summary>Beyond the edge of any window: they come from outside.</summary>
    const float Tail = 4000;

    readonly Color[] _colors;

    /// <param name="kind">"Hard", "SuperHard" or "Time".</param>
    public Siege(string kind) : base(count: 22, cell: 80, (Tail, 458), (Tail, 543), (Tail, 479), (Tail, 511))
    {
        var colors = DesignToken.At("announce")[kind];
        _colors = [.. colors["arrows"].Items.Select(static color => (Color)color)];
        Color edge = colors["edge"], text = colors["text"];
        var text2 = Color.Lerp(text, _colors[0], ToText2);
        (LightAt, IsCentred, LightRadius, Light) = (new(540, 960), true, 1100, (Color)colors["center"]);
        Surface = new(edge, text, text2, text2, text) { Pill = new(Color.Lerp(edge, Color.Black, PillOpacity), text) };
    }

    private protected override float FirstScale => 3;

    private protected override Color ColorOf(int arrow) => _colors[(arrow % 5) switch { 0 or 3 => 1, 2 => 2, _ => 0 }];
}

/// <summary>Behind the prize of a lava quest: a volley in the colours of embers.</summary>
public sealed class EmberVolley : ArrowRing
{
    static readonly DesignToken Lava = DesignToken.At("lava");
    static readonly Color[] Colors = [DesignToken.At("color.brand.goldLight"), DesignToken.At("buttonStyle.Hard.normalColor"), Lava["panelText"], Lava["streaks"][1], Lava["streaks"][1]];

    public EmberVolley() : base(count: 20, cell: 60, (330, 481), (322, 412), (316, 432), (310, 440), (326, 420)) =>
        (LightAt, IsCentred, LightRadius, Light, Surface) = (new(540, 600), true, 800, (Color)Lava["sky"][1], LavaRiver.Shore);

    private protected override float FirstScale => 0;

    private protected override Color ColorOf(int arrow) => Colors[arrow * 3 % Colors.Length];
}
