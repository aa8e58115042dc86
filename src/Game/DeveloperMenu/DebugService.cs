using DynamicDebugMenu;
using DynamicDebugMenu.Elements;
using Engine;
using Kesh.Data;
using Kesh.Infrastructure.Tools;
using PelkoKitWrapper.StandIn;

namespace Kesh.Services.DebugTools;

/// <summary>Opens the developers' menu when its button or Escape is pressed, or when a mobile device is shaken.</summary>
public sealed class DebugService : IDebugService
{
    const float TabletInches = 7;

    SceneObject[] _debugUis = [];
    ShakeDetector? _shakes;

    /// <summary>Called when the menu is closed; the argument says whether to restart the level.</summary>
    public Action<bool>? OnDebugMenuClose { get; set; }

    /// <summary>Adds the rows of the menu's first page.</summary>
    public Action<DDMContext>? OnDebugMenuShown { get; set; }

    /// <summary>The log lines that the menu's console page shows.</summary>
    public RecentLog RecentLog { get; } = new();

    static DebugData Debug => PelkoData.Debug;

    public void Init()
    {
        Debug.DebugMenuShown.OnChanged += ShowDebugMenu;
        Debug.AdMode.OnChanged += SetAdMode;
        LocalPublisher.Current.Events.Written += LogEvent;
        // The default mode doesn't replace what the environment variable FLETCH_ADS has set.
        if (Debug.AdMode.Value != DebugData.AdModes.Full)
            SetAdMode(Debug.AdMode.Value);
        if (PlatformUtils.IsMobile())
        {
            _shakes = new(IsTablet());
            GlobalService.Timer.Update.AddListener(UpdateAcceleration);
        }
        CreateDebugUIs();
    }

    public void DeInit()
    {
        Debug.DebugMenuShown.OnChanged -= ShowDebugMenu;
        Debug.AdMode.OnChanged -= SetAdMode;
        LocalPublisher.Current.Events.Written -= LogEvent;
        GlobalService.Timer.Update.RemoveListener(UpdateAcceleration);
        foreach (var ui in _debugUis)
            ui.Destroy();
        _debugUis = [];
        RecentLog.Dispose();
    }

    public static bool IsTablet() => Display.Dpi > 0 && Display.Size.Length() / Display.Dpi > TabletInches || PlatformUtils.IsIpadResolution();

    /// <summary>Creates the developers' interface elements, which stay on screen when the scene changes.</summary>
    public void CreateDebugUIs() => _debugUis = Array.ConvertAll(PelkoData.Configs.Ui.DebugUITemplates, static template =>
    {
        var ui = App.Current.Catalogue.Build(template.Key);
        ui.SurvivesScenes = true;
        return App.Current.World.Add(ui);
    });

    public void ShowDebugMenu(bool show)
    {
        if (!show)
            return;
        var config = PelkoData.Configs.DebugItems;
        App.Current.Catalogue.Make<DDMMain>(config.MainTemplate.Key).Init(config, OnDebugMenuShown, HandleOnDebugMenuClosed);
    }

    static void SetAdMode(DebugData.AdModes mode) => LocalPublisher.Current.Advertisements.Conduct = mode switch
    {
        DebugData.AdModes.Silent => Conduct.AtOnce,
        DebugData.AdModes.Off => Conduct.Unavailable,
        DebugData.AdModes.Full or DebugData.AdModes.Dev => Conduct.Usual,
    };

    /// <summary>Logs an event as it is reported, which includes its time.</summary>
    static void LogEvent(string line) => GlobalService.DebugLog.Log(() => line, DebugLogType.Analytics);

    void HandleOnDebugMenuClosed(bool restart)
    {
        OnDebugMenuClose?.Invoke(restart);
        Debug.DebugMenuShown.Value = false;
    }

    void UpdateAcceleration()
    {
        if (_shakes!.Notice(App.Current.Input.Acceleration.X, Time.RealDelta))
            Debug.DebugMenuShown.Value = true;
    }
}
