namespace PelkoWinStreak;

/// <summary>The keys of the views' templates.</summary>
public static class Constants
{
    public const string SCREEN_NAME = "Screens/WinStreakScreen.prefab";
    public const string LOSE_SCREEN_NAME = "Screens/WinStreakLoseScreen.prefab";
    public const string WIDGET_NAME = "SubPanels/WinStreakWidget.prefab";
    public const string WIDGET_WIN_NAME = "SubPanels/WinStreakWinWidget.prefab";
}
