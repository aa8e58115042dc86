using System.Numerics;
using SkiaSharp;

namespace Engine.Drawing;

/// <summary>Draws the path that the object has recently taken, fading out.</summary>
public sealed class TrailRenderer : Drawable
{
    static readonly Ribbon Ribbon = new();

    readonly Queue<(Vector3 At, double Time)> _path = [];
    Vector3? _last;

    /// <summary>How long each part of the trail is visible.</summary>
    public float Seconds { get; set; } = 0.5f;

    /// <summary>The width at the object; it changes gradually to <see cref="EndWidth"/> at the end of the trail.</summary>
    public float StartWidth { get; set => Change(ref field, value); } = 1;

    public float EndWidth { get; set => Change(ref field, value); }

    /// <summary>The colours from the object to the end of the trail. The gradient is copied when this is set.</summary>
    public Gradient Colors
    {
        get;
        set
        {
            field = value.Copy();
            LooksChanged();
        }
    } = Gradient.Of(Color.White, Color.White.WithAlpha(0));

    /// <summary>The minimum distance between two recorded points of the path.</summary>
    public float Step { get; set; } = 0.1f;

    /// <summary>
    /// Adds a point that the object has passed since the last frame. Without such points, the trail connects the positions in
    /// successive frames, and cuts narrow bends.
    /// </summary>
    /// <param name="share">The share of the frame's time after which the object was there.</param>
    public void AddPoint(Vector3 at, float share) => Record(at, Time.Now - (1 - share) * Time.Delta);

    /// <summary>Removes the trail so far.</summary>
    public void Clear()
    {
        _path.Clear();
        _last = null;
        LooksChanged();
    }

    protected internal override void OnLateFrame()
    {
        if (_path.Count > 0)
            LooksChanged();
        while (_path.TryPeek(out var oldest) && Time.Now - oldest.Time > Seconds)
            _path.Dequeue();
        Record(Transform.Position, Time.Now);
    }

    protected internal override void OnDisabled() => Clear();

    protected override Box Measure()
    {
        var bounds = Box.Empty.With(Transform.Position);
        foreach (var (at, _) in _path)
            bounds = bounds.With(at);
        return bounds.Grown(MathF.Max(StartWidth, EndWidth) / 2);
    }

    protected override void Draw(SKCanvas canvas, in View view)
    {
        Ribbon.Clear();
        foreach (var (at, time) in _path)
        {
            var age = (float)(Time.Now - time) / Seconds;
            var pixel = view.ToPixels(at);
            var width = StartWidth + (EndWidth - StartWidth) * age;
            Ribbon.Add(new(pixel.X, pixel.Y), width / 2 * view.PixelsPerUnit, Colors.Evaluate(age));
        }
        Ribbon.Draw(canvas);
    }

    void Record(Vector3 at, double time)
    {
        // Points that nearly touch would give the trail a seam in a bend.
        if (_last is { } last && Vector3.Distance(last, at) < Step)
            return;
        _last = at;
        _path.Enqueue((at, time));
    }
}
