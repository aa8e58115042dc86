using Engine;
using Engine.Interface;
using Engine.Tweens;
using SkiaSharp;

namespace Look;

/// <summary>
/// A progress bar that shows <see cref="Image.FillAmount"/>. On a coloured card it has the colour of the card's text, elsewhere it is
/// golden and flashes once when it becomes full.
/// </summary>
public sealed class Gauge : Image
{
    const float InkTrackOpacity = 0.22f, GoalWidth = 6, FlashSeconds = 0.5f;

    public static readonly float Height = DesignToken.At("component.progress.height");

    static readonly float Inset = DesignToken.At("component.progress.inset");
    static readonly Color Upper = DesignToken.At("color.brand.goldLight"), Lower = DesignToken.At("color.brand.goldShade");

    float _flash;

    public override float FillAmount
    {
        get => base.FillAmount;
        set
        {
            var wasFull = FillAmount >= 1;
            base.FillAmount = value;
            if (IsRunning && FillAmount >= 1 && !wasFull)
                Tween.Float(1, 0, FlashSeconds, flash => Redrawing.Set(ref _flash, flash)).Real().LinkTo(this);
        }
    }

    /// <summary>The position of a mark on the bar, as a share of its length; null for no mark.</summary>
    public float? Goal { get; set => Redrawing.Set(ref field, value); }

    protected override bool IsOneShape => false;     // the track would shine through a faded bar

    /// <summary>The colour of the bar on a coloured card. Elsewhere it isn't used.</summary>
    protected override Color DefaultColor => Surface.Below(this).Text.Now;

    protected override void Draw(SKCanvas canvas, SKSize size)
    {
        var ground = Surface.Below(this);
        var track = SKRect.Create(size);
        canvas.FillRounded(track, size.Height / 2, ground.IsColored ? ground.Text.Now.Faded(InkTrackOpacity) : Theme.Well.Now);

        var room = ground.IsColored ? track : SKRect.Inflate(track, -Inset, -Inset);
        var end = room.Left + room.Width * FillAmount;
        // A fill that is shorter than its height keeps its round shape, and is partly hidden behind the left end.
        var fill = room with { Left = MathF.Min(room.Left, end - room.Height), Right = end };
        canvas.Save();
        canvas.ClipRounded(room, room.Height / 2);
        if (ground.IsColored)
            canvas.FillRounded(fill, fill.Height / 2, Tint);
        else
            canvas.FillSplitLevel(fill, fill.Height / 2, Color.Lerp(Upper, Color.White, _flash), Color.Lerp(Lower, Color.White, _flash));
        canvas.Restore();
        if (Goal is { } goal)
            canvas.FillRounded(SKRect.Create(room.Left + room.Width * goal - GoalWidth / 2, room.Top, GoalWidth, room.Height), 0, ground.Color.Now);
    }
}
