using Engine;
using PelkoKitWrapper;

namespace Kesh.Configs;

/// <summary>Chooses between the publisher's configuration texts and local ones, for games that have both.</summary>
public static class RemoteConfigWrapper
{
    const string OtherFileMark = "outfile";

    public static PelkoKitGameConfig RemoteConfig => PelkoKit.gameConfig;

    /// <summary>Whether a saved setting allows local texts. <see cref="ConfigSwitcher.UseLocalConfig"/> must be true as well.</summary>
    public static bool UseLocalConfig => App.Current.Store.GetInt("use_local_config", 1) == 1;

    public static T GetConfig<T>(T localValue, T remoteValue) => ConfigSwitcher.UseLocalConfig && UseLocalConfig ? localValue : remoteValue;

    /// <summary>Returns a configuration text. A text such as "outfile:Levels" is replaced by the content of that asset.</summary>
    public static string GetConfigWithOtherFile(string? localText, string? remoteText)
    {
        var text = GetConfig(localText, remoteText) ?? "";
        return text.Contains(OtherFileMark) && text.Split(':') is [_, var name, ..]
            ? App.Current.Catalogue.Load<string>($"Configs/{name}").Result ?? ""
            : text;
    }
}
