using DynamicDebugMenu.Elements;
using Kesh.Services;
using Services.InfiniteMovesBooster;
using UI;

namespace Tools.Debug;

/// <summary>The menu page for infinite moves. The other boosters are on the page "Consumables".</summary>
public static class BoosterSubmenu
{
    public static void Create(DDMContext context) => Submenu.Create(context, "Boosters", GenerateContent);

    public static void GenerateContent(DDMContext context)
    {
        DDMInputButton.Create(context, "Add Time Infinite", "Add", initialInt: 10, static seconds => SetInfiniteMovesSeconds(seconds, rewrite: false));
        DDMInputButton.Create(context, "Set Time Infinite", "Set", initialInt: 15, static seconds => SetInfiniteMovesSeconds(seconds, rewrite: true));
        DDMButton.Create(context, "Remove All Time Infinite", static () => SetInfiniteMovesSeconds(0, rewrite: true));
        PopupsSubmenu.AddScreen(context, "Show Gift Popup", ScreenNames.GiftInfiniteMovesScreen);
    }

    /// <param name="seconds">The new or additional time; 0 or less ends the infinite moves in either case.</param>
    /// <param name="rewrite">Whether the new time replaces the time left. Otherwise it is added.</param>
    static void SetInfiniteMovesSeconds(int seconds, bool rewrite)
    {
        if (GlobalServiceContainer.Get<InfiniteMovesService>() is not { } service)
            return;
        var secondsKept = rewrite ? 0 : service.LastSeconds;
        service.SetLastSeconds(seconds <= 0 ? 0 : secondsKept + seconds);
    }
}
