using DynamicDebugMenu.Elements;
using Infrastructure.Loading;
using Kesh.Data;
using Kesh.Infrastructure.Tools;
using PelkoKitWrapper;

namespace Kesh.Services.DebugTools;

/// <summary>Adds menu rows that any game needs.</summary>
public static class DefaultDebugMenu
{
    /// <summary>Adds all of these rows. This game's menu adds them one by one instead.</summary>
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
    /// advertisements. The game doesn't use it yet.
    /// </summary>
    public static string GetBuildVersion()
    {
        var number = VersionUtils.BuildNumber is { Length: > 0 } build ? $"({build})" : "";
        var premium = GlobalService.PelkoKit.IsPremium() ? "p" : "";
        return GlobalService.PelkoKit.GetAppVersion() + number + premium;
    }
}
