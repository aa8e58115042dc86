using Kesh.Infrastructure.Tools.PlayerPrefsWrapper;

namespace DataStorage;

/// <summary>The developers' switches, with those of this game.</summary>
public sealed class DebugData : Kesh.Data.DebugData
{
    public PlayerPrefsBool FPSEnabled { get; } = new("DebugData.ShowFPS", false);

    /// <summary>A mark in place of the publisher's banner.</summary>
    public PlayerPrefsBool ShowDebugPelkokitBanner { get; } = new("DebugData.ShowDebugBanner", false);

    /// <summary>A button that wins the level at once.</summary>
    public PlayerPrefsBool ButtonCompletedLevel { get; } = new("DebugData.ButtonCompletedLevel", false);

    /// <summary>An event that is ended by hand goes to the bots, not to the player.</summary>
    public PlayerPrefsBool WinWithBots { get; } = new("DebugData.WinWithBots", false);
}
