using Engine;
using Kesh.Services;

namespace Kesh.Configs;

/// <summary>Logs the faults that a configuration has found in its settings.</summary>
public static class SettingsReport
{
    /// <summary>Logs all findings as a single error with a line for each. Logs nothing if there are none.</summary>
    public static void Write(IReadOnlyCollection<string> findings)
    {
        if (findings.Count == 0)
            return;
        var text = string.Concat(findings.Select(finding => finding + '\n'));
        // Settings can be checked before the services exist.
        if (GlobalServiceContainer.Get<DebugLogService>() is { } log)
            log.LogError(text);
        else
            Log.Error(text);
    }
}
