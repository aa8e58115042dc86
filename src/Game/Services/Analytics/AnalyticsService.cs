using Kesh.Services;

namespace Services.Analytics;

/// <summary>Reports each screen that is shown.</summary>
public sealed class AnalyticsService : IService
{
    public void Init() => ServiceLocator.UI.ScreenShownEvent += OnScreenShown;
    public void DeInit() => ServiceLocator.UI.ScreenShownEvent -= OnScreenShown;

    static void OnScreenShown(string screenName) => ServiceLocator.PelkoKit.TrackScreen(NameOf(screenName));

    /// <summary>Returns the name in a screen's key, such as "WinScreen 2" for "Screens/WinScreen 2.prefab".</summary>
    static string NameOf(string key) => key[(key.IndexOf('/') + 1)..].Split('.')[0];
}
