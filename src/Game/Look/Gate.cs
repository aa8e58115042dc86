using System.Numerics;
using Engine;
using Engine.Interface;
using SkiaSharp;

namespace Look;

/// <summary>
/// The bar across the road map that opens for enough stars, and fills with them as <see cref="Image.FillAmount"/>. Made wider
/// than it is, it parts in the middle.
/// </summary>
public sealed class Gate : Image, ISurfaced
{
    const float LipHeight = 8, Inset = 8, StarSize = 56, LockSize = 44, TextSize = 46;

    public static readonly Vector2 Size = new(420, 88 + LipHeight);

    static readonly ThemeColor Filled = Of("fill"), Bar = Of("bar"), Lip = Of("lip");

    public Gate()
    {
        Counter.Add(new Row { Place = Place.Fill(bottom: LipHeight), Children = [Star, Price, Lock] });
        Add(Counter);
    }

    /// <summary>Fades when the gate opens.</summary>
    public CanvasGroup Counter { get; } = new();

    public Star Star { get; } = new(StarSize);
    public Label Price { get; } = new Heading { FontSize = TextSize };
    public UiComponent Lock { get; } = new Icon("lock", LockSize) { Tone = Tone.Text2 };

    public Surface Surface => Surface.Counter;

    protected override void Draw(SKCanvas canvas, SKSize size)
    {
        // Each half shows its end of the bar.
        var bar = SKRect.Create(Size.X, size.Height);
        DrawHalf(canvas, bar with { Right = bar.MidX }, bar);
        bar.Offset(size.Width - Size.X, 0);
        DrawHalf(canvas, bar with { Left = bar.MidX }, bar);
    }

    void DrawHalf(SKCanvas canvas, SKRect half, SKRect bar)
    {
        canvas.Save();
        canvas.ClipRect(half, antialias: true);
        var face = bar with { Bottom = bar.Bottom - LipHeight };
        var room = SKRect.Inflate(face, -Inset, -Inset);
        canvas.FillRounded(bar, face.Height / 2, Lip.Now);
        canvas.FillRounded(face, face.Height / 2, Bar.Now);
        canvas.ClipRounded(room, room.Height / 2);
        canvas.FillRounded(room with { Right = room.Left + room.Width * FillAmount, Left = room.Left - room.Height }, room.Height / 2, Filled.Now);
        canvas.Restore();
    }

    static ThemeColor Of(string name) => ThemeColor.At("gate", name);
}
