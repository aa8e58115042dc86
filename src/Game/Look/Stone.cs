using System.Numerics;
using Engine;
using Engine.Interface;
using SkiaSharp;

namespace Look;

public enum StoneState { Ahead, Done, Current }

/// <summary>A stone in the lava. Its rectangle is that of its upper face, on which its content lies.</summary>
public sealed class Stone : Graphic, ISurfaced
{
    const float Thickness = 26, GlowBeyond = 20, GlowBelow = 18;

    /// <summary>The size of the upper face alone.</summary>
    public static readonly Vector2 Size = new(236, 104);

    static readonly DesignToken Colors = DesignToken.At("lava");

    // The colours of the left and the right half of the upper face, and of the side, for each state.
    static readonly Color[][] Tones = [Read("stone"), Read("stoneDone"), Read("stoneCurrent")];
    static readonly Surface Dark = new(Tones[0][0], (Color)Colors["panelText"]), Gold = new(Tones[2][0], (Color)DesignToken.At("color.brand.ink"));

    public StoneState State { get; set => Redrawing.Set(ref field, value); }

    public Surface Surface => State == StoneState.Current ? Gold : Dark;

    protected override void Draw(SKCanvas canvas, SKSize size)
    {
        var top = SKRect.Create(size);
        var foot = top with { Top = top.Top + Thickness, Bottom = top.Bottom + Thickness };
        var tones = Tones[(int)State];
        canvas.FillOval(SKRect.Inflate(foot, GlowBeyond, GlowBelow), Colors["glow"]);
        canvas.FillOval(foot, tones[2]);
        canvas.FillRounded(new(top.Left, top.MidY, top.Right, foot.MidY), 0, tones[2]);
        canvas.FillOval(top, tones[0]);
        canvas.ClipRect(top with { Left = top.MidX }, antialias: true);
        canvas.FillOval(top, tones[1]);
    }

    static Color[] Read(string name) => [.. Colors[name].Items.Select(static color => (Color)color)];
}
