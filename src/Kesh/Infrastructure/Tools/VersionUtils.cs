using Engine;
using PelkoKitWrapper;

namespace Kesh.Infrastructure.Tools;

public static class VersionUtils
{
    const string BuildNumberFile = "build_number.txt";

    /// <summary>Before that the publisher's services can't tell the version.</summary>
    const float EnoughProgress = 0.4f;

    /// <summary>Empty where none comes with the game.</summary>
    public static string BuildNumber =>
        App.Current.Content.Has(BuildNumberFile) ? App.Current.Content.ReadText(BuildNumberFile).ReplaceLineEndings("") : "";

    /// <summary>"v.1.0.0", and the number of the build if there is one.</summary>
    public static string GetVersionName()
    {
        var version = PelkoKit.initializedProgress >= EnoughProgress ? PelkoKit.BuildVersion : "0.0.0.0";
        return BuildNumber is { Length: > 0 } number ? $"v.{version}.{number}" : $"v.{version}";
    }
}
