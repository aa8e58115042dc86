using Kesh.Data;
using Kesh.Services.Analytics;
using PelkoKitWrapper;

namespace Kesh.Services;

/// <summary>The shared services that exist as long as the game runs. Call <see cref="Create"/> first.</summary>
public static class GlobalService
{
    public static DebugLogService DebugLog => GlobalServiceContainer.Get<DebugLogService>()!;
    public static IPelkoKitService PelkoKit => GlobalServiceContainer.Get<IPelkoKitService>()!;
    public static AnalyticsService Analytics => GlobalServiceContainer.Get<AnalyticsService>()!;
    public static TimerService Timer => GlobalServiceContainer.Get<TimerService>()!;
    public static GameTimerService GameTimer => GlobalServiceContainer.Get<GameTimerService>()!;
    public static AudioService AudioService => GlobalServiceContainer.Get<AudioService>()!;
    public static HapticService HapticService => GlobalServiceContainer.Get<HapticService>()!;
    public static DateService Date => GlobalServiceContainer.Get<DateService>()!;
    public static LocalizationService Localization => GlobalServiceContainer.Get<LocalizationService>()!;

    /// <summary>The service for developers; null for players.</summary>
    public static IDebugService? Debug => GlobalServiceContainer.Get<IDebugService>();

    /// <summary>Creates and registers the services. The order matters, as each can use those before it.</summary>
    public static void Create()
    {
        GlobalServiceContainer.Register(new DebugLogService(new DebugLogLogic(DebugLogType.FromIntMask(PelkoData.Debug.DebugLogType.Value))));
        GlobalServiceContainer.Register<IPelkoKitService>(new PelkoKitService());
        GlobalServiceContainer.Register(new AnalyticsService());
        GlobalServiceContainer.Register(new TimerService());
        GlobalServiceContainer.Register(new GameTimerService());
        GlobalServiceContainer.Register(AudioService.Create());
        GlobalServiceContainer.Register(new HapticService());
        GlobalServiceContainer.Register(new DateService());
        GlobalServiceContainer.Register(new LocalizationService());
    }
}
