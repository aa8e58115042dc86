using Engine;
using Engine.Drawing;

namespace Common;

/// <summary>Shows a part of its sprite, clockwise from the top.</summary>
public sealed class SpriteAtlasRadialComponent : Component
{
    const float FullCircle = 360;

    SpriteRenderer SpriteRenderer => field ??= Get<SpriteRenderer>()!;

    /// <summary>From 0 to 1; nothing is left of it below zero.</summary>
    public void SetPercent(float percent)
    {
        var hidden = percent < 0 ? FullCircle : (1 - MathF.Min(percent, 1)) * FullCircle;
        SpriteRenderer.CutBeforeTop = MathF.Max(0, hidden - SpriteRenderer.CutAfterTop);
    }
}
