using Engine;
using Engine.Drawing;

namespace Common;

/// <summary>Shows a sector of the sprite on the same object, clockwise from the top.</summary>
public sealed class SpriteAtlasRadialComponent : Component
{
    const float FullCircle = 360;

    SpriteRenderer SpriteRenderer => field ??= Get<SpriteRenderer>()!;

    /// <summary>Sets how much of the sprite is shown, from 0 for nothing to 1 for all of it.</summary>
    public void SetPercent(float percent)
    {
        var hidden = percent < 0 ? FullCircle : (1 - MathF.Min(percent, 1)) * FullCircle;
        SpriteRenderer.CutBeforeTop = MathF.Max(0, hidden - SpriteRenderer.CutAfterTop);
    }
}
