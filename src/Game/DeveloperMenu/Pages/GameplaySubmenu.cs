using DataStorage;
using DynamicDebugMenu.Elements;
using Engine.Interface;

namespace Tools.Debug;

public static class GameplaySubmenu
{
    static int _level;

    public static void Create(DDMContext context)
    {
        _level = Data.Meta.CurrentLevel.Value;
        Submenu.Create(context, "Gameplay", GenerateContent);
    }

    /// <summary>Adds a field for the current level's number. Setting it doesn't change the board.</summary>
    public static void GenerateContent(DDMContext context)
    {
        Submenu.AddSeparator(context);
        DDMInputButton.Create(context, "Setup Level: ", "SET", ContentType.WholeNumber, $"{_level}", static text =>
        {
            if (int.TryParse(text, out var level))
                _level = level;
            Data.Meta.CurrentLevel.Value = _level;
        });
    }
}
