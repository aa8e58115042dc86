using DataStorage;

namespace UI.Components;

/// <summary>The level that the player has chosen on the road map. Without a road map there is nothing to choose.</summary>
static class ChosenLevel
{
    public static void Follow(Action<int> setUp)
    {
        if (Data.Configs.RoadMap.Enable)
            Data.Meta.RoadMapData.OnChangedCurrentLevel += setUp;
    }

    public static void Leave(Action<int> setUp)
    {
        if (Data.Configs.RoadMap.Enable)
            Data.Meta.RoadMapData.OnChangedCurrentLevel -= setUp;
    }
}
