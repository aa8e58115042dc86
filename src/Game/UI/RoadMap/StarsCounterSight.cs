using Engine;
using Engine.Interface;
using Look;
using Services;

namespace UI.RoadMap;

/// <summary>
/// Shows the star counter on the same object only when it has something to say: in a wide window always, else while the gate,
/// which shows the same stars, is out of sight or takes them from there.
/// </summary>
sealed class StarsCounterSight : UiComponent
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
