using System.Numerics;
using Engine.Tweens;
using SkiaSharp;

namespace Engine.Interface;

/// <summary>
/// Sends a picture over the interface again and again, from its own middle to a target. Each takes a way of its own: they
/// burst apart, and come together where they arrive. It runs in time that never stands still.
/// </summary>
public sealed class Flight : Graphic
{
    /// <summary>From one to the next, in radians: however many there are, they spread evenly.</summary>
    const float Turn = 2.39996f;

    /// <summary>The share of the time in which each comes into sight.</summary>
    const float Appearing = 0.15f;

    /// <summary>The share of the time in which they burst apart.</summary>
    const float Throwing = 0.5f;

    /// <summary>The share of the way after which it has arrived: the rest can't be seen any more.</summary>
    const float Landed = 0.97f;

    readonly Queue<Flyer> _flying = [];

    public required Picture Picture { get; init; }

    /// <summary>They arrive in the middle of it, wherever it is by then, and as large as it is.</summary>
    public required UiComponent Target { get; init; }

    /// <summary>On the way.</summary>
    public Vector2 Size { get; init; }

    /// <summary>How far they burst apart.</summary>
    public float Spread { get; init; } = 300;

    /// <summary>How long each of them flies.</summary>
    public float Seconds { get; init; } = 1;

    /// <summary>Seconds from one to the next.</summary>
    public float Step { get; init; }

    public Easing Ease { get; init; }

    protected internal override float Reach => Canvas.DesignHeight;

    /// <summary>Raised for each that arrives.</summary>
    public event Action? Arrived;

    public void Emit(int count)
    {
        for (var i = 0; i < count; i++)
        {
            var (sine, cosine) = MathF.SinCos(i * Turn);
            _flying.Enqueue(new(Rect.Middle, KeepInside(new Vector2(cosine, sine) * Spread), Time.RealNow + i * Step));
        }
    }

    protected internal override void OnDisabled() => _flying.Clear();

    protected internal override void OnLateFrame()
    {
        if (_flying.Count > 0)
            Redrawing.Request();
        while (_flying.TryPeek(out var first) && Ease.At(TimeOf(first)) >= Landed)
        {
            _flying.Dequeue();
            Arrived.Raise(this);
        }
    }

    protected internal override void Draw(SKCanvas canvas, SKSize size)
    {
        canvas.Translate(size.Width * Rect.Pivot.X, size.Height * (1 - Rect.Pivot.Y));
        var end = Rect.FromWindow(Target.Rect.Middle);
        foreach (var flyer in _flying)
        {
            var time = TimeOf(flyer);
            if (time <= 0)
                continue;
            var share = Ease.At(time);
            var thrown = flyer.Bend * (((Easing)Tweens.Ease.OutCubic).At(MathF.Min(1, time / Throwing)) * (1 - share));
            var at = Vector2.Lerp(Rect.FromWindow(flyer.From), end, share) + thrown;
            var scale = Vector2.Lerp(Size, Target.Rect.Size, share) * MathF.Min(1, time / Appearing);
            scale.X *= MathF.Abs(MathF.Cos(share * MathF.Tau));
            Picture.Draw(canvas, SKRect.Create(at.X - scale.X / 2, -at.Y - scale.Y / 2, scale.X, scale.Y), Tint);
        }
    }

    /// <summary>What would leave the window is thrown the other way.</summary>
    Vector2 KeepInside(Vector2 bend)
    {
        var end = Rect.Middle + bend * Canvas.PixelsPerUnit;
        return new(end.X < 0 || end.X > Display.Width ? -bend.X : bend.X, end.Y < 0 || end.Y > Display.Height ? -bend.Y : bend.Y);
    }

    /// <summary>The share of its time that has passed.</summary>
    float TimeOf(in Flyer flyer) => (float)(Time.RealNow - flyer.Start) / Seconds;

    /// <param name="From">In window pixels.</param>
    /// <param name="Bend">Where it is thrown at first, in canvas units.</param>
    /// <param name="Start">In time that never stands still.</param>
    readonly record struct Flyer(Vector2 From, Vector2 Bend, double Start);
}
