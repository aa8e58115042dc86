using DynamicDebugMenu.Elements;
using Kesh.Services.DebugTools;
using PelkoBanner;
using Services;

namespace Tools.Debug;

public static class PremiumAndAdsSubmenu
{
    public static void Create(DDMContext context) => Submenu.Create(context, "Premium & Ads", GenerateContent);

    public static void GenerateContent(DDMContext context)
    {
        DefaultDebugMenu.CreateAd(context);
        var banner = ServiceLocator.BannerService;
        DDMDropdown.Create(context, "Banner mode:", Enum.GetNames<BannerMode>(), (int)banner.Model.Debug.Mode, index => banner.SetDebugMode((BannerMode)index));
    }
}
