using DataStorage;
using DynamicDebugMenu.Elements;
using Engine.Interface;
using Kesh.Infrastructure.Tools.PlayerPrefsWrapper;

namespace Tools.Debug;

/// <summary>
/// The menu page that sets the player's position in the usual levels, and in each of the golden pool's four orders: R0 to R3.
/// </summary>
public static class GoldenLoopSubmenu
{
    public static void Create(DDMContext context) => Submenu.Create(context, "GoldenLoop", GenerateContent);

    public static void GenerateContent(DDMContext context)
    {
        var pool = Data.Meta.GoldLevelPool;
        Submenu.AddSeparator(context);
        AddRow("CurrentLevelIndex: ", Data.Meta.CurrentLevelIndex);
        AddRow("HigherPassedUsualLevel: ", pool.HigherPassedUsualLevelIndex);
        AddRow("CurrentIndexR0: ", pool.CurrentIndexR0);
        AddRow("CurrentIndexR1: ", pool.CurrentIndexR1);
        AddRow("CurrentIndexR2: ", pool.CurrentIndexR2);
        AddRow("CurrentIndexR3: ", pool.CurrentIndexR3);

        void AddRow(string label, PlayerPrefsInt stored) =>
            DDMInputButton.Create(context, label, "SET", ContentType.WholeNumber, $"{stored.Value}", text =>
            {
                if (int.TryParse(text, out var number))
                    stored.Value = number;
            });
    }
}
