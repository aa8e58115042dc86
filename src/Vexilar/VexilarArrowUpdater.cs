using Engine;

namespace Quillon.Vexilar;

/// <summary>Rebuilds an arrow in each frame, for arrows that change all the time.</summary>
public sealed class VexilarArrowUpdater : Component
{
    public VexilarArrow? vexilarArrow { get; set; }

    protected override void OnFrame() => vexilarArrow?.UpdateArrow(updatePath: true, updateBodyTipData: true);
}
