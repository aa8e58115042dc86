using Engine;

namespace Quillon.Vexilar;

/// <summary>Rebuilds an arrow in each frame.</summary>
public sealed class VexilarArrowUpdater : Component
{
    public VexilarArrow? vexilarArrow { get; set; }

    protected override void OnFrame() => vexilarArrow?.UpdateArrow(updatePath: true, updateBodyTipData: true);
}
