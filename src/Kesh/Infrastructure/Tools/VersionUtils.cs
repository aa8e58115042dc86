using Engine;
using PelkoKitWrapper;

namespace Kesh.Infrastructure.Tools;

public static class VersionUtils
{
    const string BuildNumberFile = "build_number.txt";

    /// <summary>Before that the publisher's services can't tell the version.</summary>
    const float EnoughProgress = 0.4f;

    /// <summary>"v.1.0.0", and the number of the build where one comes with the game.</summary>
    public static string GetVersionName()
    {
        var version = PelkoKit.initializedProgress >= EnoughProgress ? PelkoKit.BuildVersion : "0.0.0.0";
        var content = App.Current.Content;
        var buildNumber = content.Has(BuildNumberFile) ? content.ReadText(BuildNumberFile).ReplaceLineEndings("") : "";
        return buildNumber.Length > 0 ? $"v.{version}.{buildNumber}" : $"v.{version}";
    }
}
