using DynamicDebugMenu.Elements;
using Services;
using UI;

namespace Tools.Debug;

/// <summary>Opens screens that otherwise come by themselves.</summary>
public static class PopupsSubmenu
{
    public static void Create(DDMContext context) => Submenu.Create(context, "Popups", GenerateContent);

    public static void GenerateContent(DDMContext context)
    {
        AddScreen(context, "Show StoreScreen", ScreenNames.StoreScreen);
        AddScreen(context, "Show RateUs", ScreenNames.RateUsPopUp);
        AddScreen(context, "Show NoAds", ScreenNames.NoAdsOffer);
    }

    /// <summary>The menu closes first, as it would cover the screen.</summary>
    internal static void AddScreen(DDMContext context, string label, string screenName) =>
        DDMButton.Create(context, label, () =>
        {
            context.Main.CloseMenu();
            ServiceLocator.UI.Show(screenName);
        }).UseWhile(() => Whereabouts.Has(screenName));
}
