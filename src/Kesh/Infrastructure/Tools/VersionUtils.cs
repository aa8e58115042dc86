using Engine;
using PelkoKitWrapper;

namespace Kesh.Infrastructure.Tools;

public static class VersionUtils
{
    const string BuildNumberFile = "build_number.txt";

    /// <summary>The initialisation progress of the publisher's services at which the version becomes available.</summary>
    const float EnoughProgress = 0.4f;

    /// <summary>The build number; empty if the game comes without one.</summary>
    public static string BuildNumber =>
        App.Current.Content.Has(BuildNumberFile) ? App.Current.Content.ReadText(BuildNumberFile).ReplaceLineEndings("") : "";

    /// <summary>The version as in "v.1.0.0", followed by the build number if there is one.</summary>
    public static string GetVersionName()
    {
        var version = PelkoKit.initializedProgress >= EnoughProgress ? PelkoKit.BuildVersion : "0.0.0.0";
        return BuildNumber is { Length: > 0 } number ? $"v.{version}.{number}" : $"v.{version}";
    }
}
