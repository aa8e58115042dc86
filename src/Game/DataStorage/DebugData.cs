using Kesh.Infrastructure.Tools.PlayerPrefsWrapper;

namespace DataStorage;

/// <summary>The switches of the developers' menu: the shared ones and those of this game.</summary>
public sealed class DebugData : Kesh.Data.DebugData
{
    public PlayerPrefsBool FPSEnabled { get; } = new("DebugData.ShowFPS", false);

    /// <summary>Shows a placeholder instead of the publisher's banner.</summary>
    public PlayerPrefsBool ShowDebugPelkokitBanner { get; } = new("DebugData.ShowDebugBanner", false);

    /// <summary>Shows the buttons that win, lose or solve the level.</summary>
    public PlayerPrefsBool ButtonCompletedLevel { get; } = new("DebugData.ButtonCompletedLevel", false);

    /// <summary>Lets the remaining bots win too when a developer ends a lava quest. Otherwise they all drop out.</summary>
    public PlayerPrefsBool WinWithBots { get; } = new("DebugData.WinWithBots", false);
}
