using DynamicDebugMenu.Elements;
using Engine;
using Infrastructure.Loading;
using Kesh.Data;
using Kesh.Infrastructure.Tools;

namespace Kesh.Services.DebugTools;

/// <summary>Rows that every game's menu may have.</summary>
public static class DefaultDebugMenu
{
    const string BuildNumberFile = "build_number.txt", NoIdfa = "00000000-0000-0000-0000-000000000000";

    public static void CreateMenuFooter(DDMContext context)
    {
        DDMHoldButton.Create(context, "Reset Progress", Launch.ForgetProgress);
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

    /// <summary>By which advertisers know the device.</summary>
    public static string GetIDFA() => GlobalService.PelkoKit.GetIDFA() is { Length: > 0 } idfa ? idfa : NoIdfa;

    /// <summary>As in "1.0.0(17)p": with the number of the build where one comes with the game, and a mark for one without advertisements.</summary>
    public static string GetBuildVersion()
    {
        var content = App.Current.Content;
        var number = content.Has(BuildNumberFile) ? content.ReadText(BuildNumberFile).ReplaceLineEndings("") : "";
        return GlobalService.PelkoKit.GetAppVersion() + (number.Length > 0 ? $"({number})" : "") + (GlobalService.PelkoKit.IsPremium() ? "p" : "");
    }
}
