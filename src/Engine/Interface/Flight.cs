using System.Numerics;
using Engine.Tweens;
using SkiaSharp;

namespace Engine.Interface;

/// <summary>
/// Animates copies of a picture that fly from the middle of this element to a target. They burst apart first and come together at
/// the target. The animation runs in real time.
/// </summary>
public sealed class Flight : Graphic
{
    /// <summary>
    /// The angle between the directions of two consecutive pictures, in radians. It is the golden angle,
    /// which spreads any number of them evenly.
    /// </summary>
    const float Turn = 2.39996f;

    /// <summary>The share of the time in which a picture grows to its full size.</summary>
    const float Appearing = 0.15f;

    /// <summary>The share of the time in which the pictures burst apart.</summary>
    const float Throwing = 0.5f;

    /// <summary>How far the pictures burst apart, in canvas units.</summary>
    const float Spread = 300;

    /// <summary>The share of the way after which a picture counts as arrived, as the rest is too short to see.</summary>
    const float Landed = 0.97f;

    readonly Queue<Flyer> _flying = [];

    public required Picture Picture { get; init; }

    /// <summary>The element to fly to. The pictures follow it if it moves, and take on its size.</summary>
    public required UiComponent Target { get; init; }

    /// <summary>The size of a picture at the start.</summary>
    public Vector2 Size { get; init; }

    /// <summary>The flight time of a picture, in seconds.</summary>
    public float Seconds { get; init; } = 1;

    /// <summary>The time between the starts of two pictures, in seconds.</summary>
    public float Step { get; init; }

    public Easing Ease { get; init; }

    protected internal override float Reach => Canvas.DesignHeight;

    /// <summary>Raised for each picture that arrives.</summary>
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
        // FromWindow returns points relative to the pivot.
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
            var area = Vector2.Lerp(Size, Target.Rect.Size, share) * MathF.Min(1, time / Appearing);
            // Makes the picture spin once about its vertical axis, like a coin.
            area.X *= MathF.Abs(MathF.Cos(share * MathF.Tau));
            Picture.Draw(canvas, SKRect.Create(at.X - area.X / 2, -at.Y - area.Y / 2, area.X, area.Y), Tint);
        }
    }

    /// <summary>Reverses the direction on each axis on which the picture would leave the window.</summary>
    Vector2 KeepInside(Vector2 bend)
    {
        var end = Rect.Middle + bend * Canvas.PixelsPerUnit;
        return new(end.X < 0 || end.X > Display.Width ? -bend.X : bend.X, end.Y < 0 || end.Y > Display.Height ? -bend.Y : bend.Y);
    }

    /// <summary>Returns the share of the flight time that has passed; below 0 before the start.</summary>
    float TimeOf(in Flyer flyer) => (float)(Time.RealNow - flyer.Start) / Seconds;

    /// <param name="From">The start in window pixels.</param>
    /// <param name="Bend">The offset at which the picture is thrown at first, in canvas units.</param>
    /// <param name="Start">The start time, compared with <see cref="Time.RealNow"/>.</param>
    readonly record struct Flyer(Vector2 From, Vector2 Bend, double Start);
}
