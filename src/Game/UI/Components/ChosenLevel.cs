using DataStorage;

namespace UI.Components;

/// <summary>
/// Adds and removes handlers for the level that is chosen on the road map. Does nothing if the road map is disabled.
/// </summary>
static class ChosenLevel
{
    public static void Follow(Action<int> handler)
    {
        if (Data.Configs.RoadMap.Enable)
            Data.Meta.RoadMapData.OnChangedCurrentLevel += handler;
    }

    public static void Leave(Action<int> handler)
    {
        if (Data.Configs.RoadMap.Enable)
            Data.Meta.RoadMapData.OnChangedCurrentLevel -= handler;
    }
}
