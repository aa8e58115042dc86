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

    readonly (float Tail, SKPath Outline)[] _kinds;
    readonly float _cell;
    readonly int _count;
    readonly bool _pointsInward;

    /// <param name="count">How many arrows there are.</param>
    /// <param name="cell">The size of the cells of a board with such arrows.</param>
    /// <param name="kinds">How far the ends of an arrow are from the middle, for a few neighbours; this repeats all around.</param>
    private protected ArrowRing(int count, float cell, params (float Tail, float Head)[] kinds)
    {
        (_count, _cell, _pointsInward) = (count, cell, kinds[0].Head < kinds[0].Tail);
        _kinds = Array.ConvertAll(kinds, kind =>
            (kind.Tail, ArrowPicture.MakeOutline([default, new(MathF.Abs(kind.Head - kind.Tail) / cell - BeyondMiddles, 0)])));
    }

    /// <summary>How far the arrows have come, from 0 to 1, where they are in their places.</summary>
    public float Arrived { get; set => Redrawing.Set(ref field, value); } = 1;

    /// <summary>How large the ring is when the arrows have only begun.</summary>
    private protected abstract float FirstScale { get; }

    private protected abstract Color ColorOf(int arrow);

    protected override void Draw(SKCanvas canvas, SKSize size)
    {
        base.Draw(canvas, size);
        var middle = FindLight(size);
        canvas.Translate(middle.X, middle.Y);
        canvas.Scale(float.Lerp(FirstScale, 1, Arrived));
        canvas.RotateDegrees(-90);
        for (var i = 0; i < _count; i++)
        {
            var (tail, outline) = _kinds[i % _kinds.Length];
            Paint.Color = ColorOf(i);
            canvas.Save();
            canvas.Translate(tail, 0);
            canvas.Scale(_pointsInward ? -_cell : _cell, _cell);
            canvas.Translate(-TailEnd, -0.5f);
            canvas.DrawPath(outline, Paint);
            canvas.Restore();
            canvas.RotateDegrees(360f / _count);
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
