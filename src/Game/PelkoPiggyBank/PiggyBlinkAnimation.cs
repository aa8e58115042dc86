using System.Numerics;
using Engine;
using Engine.Interface;
using Engine.Tasks;
using SkiaSharp;

namespace PelkoPiggyBank;

/// <summary>The pig's eye, which blinks now and then. It must have the same place as the picture of the pig.</summary>
public sealed class PiggyBlinkAnimation : UiComponent
{
    const int BlinkCountMax = 2;

    // In seconds. The blinks at the beginning of an interval are part of it.
    const float MinInterval = 1.7f, MaxInterval = 3.5f, BlinkTime = 0.15f;

    /// <summary>The size of the pig on the screen of the piggy bank.</summary>
    public static readonly Vector2 Size = new(520, 440);

    static readonly Picture OpenEye = new DrawnPicture(Size, static (canvas, _) => DrawEye(canvas, isOpen: true));
    static readonly Picture ClosedEye = new DrawnPicture(Size, static (canvas, _) => DrawEye(canvas, isOpen: false));
    static readonly SKPaint Paint = new() { IsAntialias = true, StrokeWidth = 7, StrokeCap = SKStrokeCap.Round };
    static readonly Color Ink = Color.Parse("#2F1A1E");

    // A separate generator, as an effect must not change the sequence of the game's random numbers.
    readonly Random _random = new();
    readonly Image _image = new() { Picture = OpenEye };

    public PiggyBlinkAnimation() => Add(_image);

    protected override void OnEnabled() => Blink(DisableToken).Forget();

    protected override void OnDisabled() => _image.Picture = OpenEye;

    async Task Blink(CancellationToken token)
    {
        // The first blink begins a frame after the start.
        await Wait.Frame(token);
        while (true)
        {
            var pause = float.Lerp(MinInterval, MaxInterval, _random.NextSingle());
            for (var blinks = _random.Next(1, BlinkCountMax + 1); blinks > 0; blinks--)
            {
                _image.Picture = ClosedEye;
                await Wait.Seconds(BlinkTime, token);
                _image.Picture = OpenEye;
                await Wait.Seconds(BlinkTime, token);
                pause -= 2 * BlinkTime;
            }
            await Wait.Seconds(pause, token);
        }
    }

    static void DrawEye(SKCanvas canvas, bool isOpen)
    {
        (Paint.Color, Paint.Style) = (Ink, isOpen ? SKPaintStyle.Fill : SKPaintStyle.Stroke);
        if (!isOpen)
        {
            canvas.DrawLine(113, 189, 145, 189, Paint);
            return;
        }
        canvas.DrawCircle(129, 187, 16, Paint);
        Paint.Color = SKColors.White;
        canvas.DrawCircle(134, 181, 5, Paint);
    }
}
