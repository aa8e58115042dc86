using Engine;
using Engine.Interface;
using SkiaSharp;

namespace Look;

/// <summary>What the blocks of the road map stand on: gold as far as the player has come.</summary>
public sealed class Rail : Image
{
    public const float Width = 20;

    static readonly Color Gold = DesignToken.At("color.brand.gold");
    static readonly ThemeColor Ahead = new(DesignToken.At("scene.dark.hills")[2], DesignToken.At("scene.light.hills")[2]);

    public bool IsDone { get; set => Redrawing.Set(ref field, value); }

    protected override Color UsualColor => IsDone ? Gold : Ahead.Now;
}
