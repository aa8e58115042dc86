using DataStorage;
using Services;

namespace UI;

public static class UIUtility
{
    /// <summary>Whether the home screen may be shown at the player's level: beginners go from level to level.</summary>
    public static bool CanShowHomeScreen()
    {
        var level = Data.Meta.CurrentLevel.Value;
        if (level < 2)
            return false;
        if (Data.Meta.ForceShowHomeScreen)
            return true;

        var (start, roadMap) = (Data.Configs.Start, Data.Configs.RoadMap);
        var availableFrom = roadMap.Enable
            ? Math.Max(start.HomeScreenAvailableLevel, roadMap.HomeScreenAvailableLevel)
            : start.HomeScreenAvailableLevel;
        var isAvailable = level >= availableFrom;
        if (roadMap.Enable && isAvailable)
            return true;
        // Who has no heart can't go on, and gets one there.
        if (ServiceLocator.Hearts.EnableHearts() && !ServiceLocator.Hearts.EnoughHearts())
            return true;
        return isAvailable && !start.SkipShowHomeScreen;
    }
}
