using DynamicDebugMenu.Elements;
using Infrastructure.Loading;
using Kesh.Data;
using Kesh.Infrastructure.Tools;
using PelkoKitWrapper;

namespace Kesh.Services.DebugTools;

/// <summary>Menu rows that don't depend on this game.</summary>
public static class DefaultDebugMenu
{
    public static void CreateMenuFooter(DDMContext context)
    {
        DDMHoldButton.Create(context, "Reset Progress", Launch.ResetProgress);
        LogFilterSubmenu.Create(context);
        CreateAd(context);
        CreateShortMenuFooter(context);
    }

    public static void CreateAd(DDMContext context)
    {
        var mode = PelkoData.Debug.AdMode;
        DDMDropdown.Create(context, "Ad mode:", Enum.GetNames<DebugData.AdModes>(), (int)mode.Value, index => mode.Value = (DebugData.AdModes)index);
    }

    public static void CreateShortMenuFooter(DDMContext context)
    {
        DDMLabel.Create(context, $"Version: {VersionUtils.GetVersionName()}");
        DDMLabel.Create(context, $"IDFA: {GetIDFA()}");
    }

    /// <summary>The identifier by which advertisers know the device.</summary>
    public static string GetIDFA() => GlobalService.PelkoKit.GetIDFA() is { Length: > 0 } idfa ? idfa : PelkoKit.NoIdentifier;

    /// <summary>
    /// Returns a text such as "1.0.0(17)p": the version, the build number if there is one, and "p" for players without
    /// advertisements.
    /// </summary>
    public static string GetBuildVersion()
    {
        var number = VersionUtils.BuildNumber is { Length: > 0 } build ? $"({build})" : "";
        var premium = GlobalService.PelkoKit.IsPremium() ? "p" : "";
        return GlobalService.PelkoKit.GetAppVersion() + number + premium;
    }
}
