using DynamicDebugMenu.Elements;
using Kesh.Data;
using Kesh.Services.DebugTools;

namespace Tools.Debug;

public static class PremiumAndAdsSubmenu
{
    public static void Create(DDMContext context) => Submenu.Create(context, "Premium & Ads", GenerateContent);

    public static void GenerateContent(DDMContext context)
    {
        DefaultDebugMenu.CreateAd(context);
        DDMDropdown.Create(context, "Banner mode:", Enum.GetNames<DebugData.AdModes>(), 0, static _ => { }).UseWhile(static () => false);
    }
}
