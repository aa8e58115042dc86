using DataStorage;
using Services;

namespace UI;

public static class UIUtility
{
    /// <summary>
    /// Returns whether the home screen can be shown at the player's level. Beginners go straight from one level to the next.
    /// </summary>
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
        // A player without hearts can't continue, but can get one on the home screen.
        if (ServiceLocator.Hearts.EnableHearts() && !ServiceLocator.Hearts.EnoughHearts())
            return true;
        return isAvailable && !start.SkipShowHomeScreen;
    }
}
