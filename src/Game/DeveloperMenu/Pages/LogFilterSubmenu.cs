using DynamicDebugMenu.Elements;
using Kesh.Data;

namespace Kesh.Services.DebugTools;

/// <summary>The menu page that selects which lines the log contains besides the usual ones.</summary>
public static class LogFilterSubmenu
{
    static readonly (string Name, DebugLogType Option)[] Options =
    [
        ("Application flow", DebugLogType.ApplicationFlow),
        ("Analytics", DebugLogType.Analytics),
        ("Event schedule", DebugLogType.Time),
        ("Purchases", DebugLogType.Purchases),
    ];

    static DebugLogType Mask => DebugLogType.FromIntMask(PelkoData.Debug.DebugLogType.Value);

    public static void Create(DDMContext context) => Tools.Debug.Submenu.Create(context, "Console Filter", GenerateContent);

    public static void GenerateContent(DDMContext context)
    {
        foreach (var (name, option) in Options)
            DDMCheckbox.Create(context, name, () => (Mask & option) != DebugLogType.None, isOn => UpdateLogOption(option, isOn));
    }

    public static void UpdateLogOption(DebugLogType option, bool set)
    {
        var mask = set ? Mask | option : Mask & ~option;
        PelkoData.Debug.DebugLogType.Value = mask.Mask;
        GlobalService.DebugLog.SetMask(mask);
    }
}
