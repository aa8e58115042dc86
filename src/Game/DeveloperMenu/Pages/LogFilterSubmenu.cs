using DynamicDebugMenu.Elements;
using Kesh.Data;

namespace Kesh.Services.DebugTools;

/// <summary>The menu page that selects which lines the debug log contains.</summary>
public static class LogFilterSubmenu
{
    static readonly (string Name, DebugLogType Option)[] Options =
    [
        (nameof(DebugLogType.ApplicationFlow), DebugLogType.ApplicationFlow),
        (nameof(DebugLogType.Analytics), DebugLogType.Analytics),
        (nameof(DebugLogType.Input), DebugLogType.Input),
        (nameof(DebugLogType.Profiling), DebugLogType.Profiling),
        (nameof(DebugLogType.Time), DebugLogType.Time),
        (nameof(DebugLogType.Items), DebugLogType.Items),
        // The log has two categories for purchases.
        (nameof(DebugLogType.Purchases), DebugLogType.Purchases),
        (nameof(DebugLogType.Purchase), DebugLogType.Purchase),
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
