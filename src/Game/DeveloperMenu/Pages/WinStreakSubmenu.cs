using DynamicDebugMenu.Elements;
using Kesh.Services;
using PelkoWinStreak;

namespace Services.DebugTools.Submenu;

public static class WinStreakSubmenu
{
    static WinStreak? Streak => GlobalServiceContainer.Get<WinStreak>() is { IsReady: true } streak ? streak : null;

    public static void Create(DDMContext context) => Tools.Debug.Submenu.Create(context, "WinStreak", GenerateContent);

    /// <summary>Adds a field for the win streak. Lowering it counts as a loss, so a protection can keep the streak.</summary>
    public static void GenerateContent(DDMContext context)
    {
        DDMLabel.Create(context, "WinStreak");
        DDMInputButton.Create(context, "Value", "Set", Streak?.Model.CurrentValue ?? 0, static value => Streak?.Change(value - Streak.Model.CurrentValue))
            .UseWhile(static () => Streak is { IsFeatureAvailable: true });
    }
}
