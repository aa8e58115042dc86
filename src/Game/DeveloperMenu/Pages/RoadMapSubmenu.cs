using DataStorage;
using DynamicDebugMenu.Elements;
using Engine;

namespace Tools.Debug;

public static class RoadMapSubmenu
{
    public static void Create(DDMContext context) => Submenu.Create(context, "RoadMap", GenerateContent);

    /// <summary>Adds a button that writes the data of the road map's levels to the log.</summary>
    public static void GenerateContent(DDMContext context) =>
        DDMButton.Create(context, "Print LevelBlockData", static () => Log.Info($"{Data.Meta.RoadMapData}"));
}
