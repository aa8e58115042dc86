using DynamicDebugMenu.Elements;
using Services;
using UI;

namespace Tools.Debug;

/// <summary>The menu page that opens screens which the game normally opens by itself.</summary>
public static class PopupsSubmenu
{
    public static void Create(DDMContext context) => Submenu.Create(context, "Popups", GenerateContent);

    public static void GenerateContent(DDMContext context)
    {
        AddScreen(context, "Show StoreScreen", ScreenNames.StoreScreen);
        AddScreen(context, "Show RateUs", ScreenNames.RateUsPopUp);
        AddScreen(context, "Show NoAds", ScreenNames.NoAdsOffer);
    }

    /// <summary>Adds a button that closes the menu, which would cover the screen, and then shows the screen.</summary>
    internal static void AddScreen(DDMContext context, string label, string screenName) =>
        DDMButton.Create(context, label, () =>
        {
            context.Main.CloseMenu();
            ServiceLocator.UI.Show(screenName);
        }).UseWhile(() => Whereabouts.CanShow(screenName));
}
