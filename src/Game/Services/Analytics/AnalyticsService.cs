using Kesh.Services;

namespace Services.Analytics;

/// <summary>Reports each screen that the player sees.</summary>
public sealed class AnalyticsService : IService
{
    public void Init() => ServiceLocator.UI.ScreenShownEvent += OnScreenShown;
    public void DeInit() => ServiceLocator.UI.ScreenShownEvent -= OnScreenShown;

    static void OnScreenShown(string screenName) => ServiceLocator.PelkoKit.TrackScreen(NameOf(screenName));

    /// <summary>"Screens/WinScreen 2.prefab" is "WinScreen 2".</summary>
    static string NameOf(string key) => key[(key.IndexOf('/') + 1)..].Split('.')[0];
}
