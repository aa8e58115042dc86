using Engine.Interface;
using Look;
using SkiaSharp;

namespace UI.StandIn;

/// <summary>Shows the seconds left, in a ring that empties.</summary>
sealed class Countdown : Graphic
{
    const float Width = 22;

    static readonly ButtonColors Gold = ButtonColors.Of(ColorStyleType.Normal);

    /// <summary>The colour of the part that is left. Gold is darker in the light theme, to stand out from the ground.</summary>
    static readonly ThemeColor RingColor = new(Gold.Face, Gold.Lip);

    readonly SKPaint _line = new() { IsAntialias = true, IsStroke = true, StrokeWidth = Width, StrokeCap = SKStrokeCap.Round };
    readonly Number _seconds = new();
    float _share = 1;

    public Countdown() => Add(_seconds);

    public void Show(float left, float total)
    {
        _seconds.Text = $"{MathF.Ceiling(left)}";
        SetAndRedrawAlone(ref _share, left / total);
    }

    protected override void Draw(SKCanvas canvas, SKSize size)
    {
        var ring = SKRect.Inflate(SKRect.Create(size), -Width / 2, -Width / 2);
        _line.Color = Theme.Well.Now;
        canvas.DrawOval(ring, _line);
        if (_share <= 0)
            return;
        _line.Color = RingColor.Now;
        canvas.DrawArc(ring, startAngle: -90, sweepAngle: -360 * _share, useCenter: false, _line);
    }
}
