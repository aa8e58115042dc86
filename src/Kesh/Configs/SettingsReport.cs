using Engine;
using Kesh.Services;

namespace Kesh.Configs;

/// <summary>Logs what a configuration has found wrong with itself.</summary>
public static class SettingsReport
{
    /// <summary>All findings become one error, a line each; without any, nothing is written.</summary>
    public static void Write(IReadOnlyCollection<string> findings)
    {
        if (findings.Count == 0)
            return;
        var text = string.Concat(findings.Select(finding => finding + '\n'));
        if (GlobalServiceContainer.Get<DebugLogService>() is { } log)
            log.LogError(text);
        else
            Log.Error(text);
    }
}
