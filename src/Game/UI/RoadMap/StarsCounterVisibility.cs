using Engine;
using Engine.Interface;
using Look;
using Services;

namespace UI.RoadMap;

/// <summary>
/// Shows the star counter on the same object when it is needed: always in a wide window, and otherwise while the gate, which
/// shows the same stars, is out of sight or opening.
/// </summary>
sealed class StarsCounterVisibility : UiComponent
{
    static readonly float FadeSeconds = Motion.Of("fade").Seconds;

    readonly CanvasGroup _group = new() { Alpha = 0 };

    protected override void OnCreated() => Object.Add(_group);

    protected override void OnLateFrame()
    {
        var isNeeded = WindowShape.IsWide || ServiceLocator.RoadMapService.IsGateAway;
        _group.BlocksRays = isNeeded;
        _group.Alpha = Math.Clamp(_group.Alpha + (isNeeded ? 1 : -1) * Time.RealDelta / FadeSeconds, 0, 1);
    }
}
