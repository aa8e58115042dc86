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
        var hidden = (1 - Math.Clamp(percent, 0, 1)) * FullCircle;
        // The sector that the sprite already leaves out after the top counts as hidden too.
        SpriteRenderer.CutBeforeTop = MathF.Max(0, hidden - SpriteRenderer.CutAfterTop);
    }
}
