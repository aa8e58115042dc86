using Kesh.Infrastructure.Tools.PlayerPrefsWrapper;

namespace Kesh.Data;

/// <summary>The developers' switches.</summary>
public class DebugData
{
    /// <summary>The mask of the debug log's categories that are written.</summary>
    public PlayerPrefsInt DebugLogType { get; } = new("DebugData.DebugLogType", 0);
}
