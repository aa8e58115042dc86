using Kesh.Services.Ui;

namespace Kesh.Services;

/// <summary>The shared services of the game scene. Elsewhere they don't exist: check <see cref="IsReady"/>.</summary>
public static class Service
{
    public static bool IsReady => LocalServiceContainer.IsReady();

    public static Pool Pool => LocalServiceContainer.Get<Pool>()!;
    public static UiService UI => LocalServiceContainer.Get<UiService>()!;
    public static PlaneRaycastService PlaneRaycast => LocalServiceContainer.Get<PlaneRaycastService>()!;
    public static PauseService Pause => LocalServiceContainer.Get<PauseService>()!;
    public static TimeScale TimeScale => LocalServiceContainer.Get<TimeScale>()!;
}
