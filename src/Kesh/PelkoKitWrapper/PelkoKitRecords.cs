namespace PelkoKitWrapper;

/// <summary>The version and the advertising identifier of the running application.</summary>
public sealed record PelkoKitRuntimeInfo(string version, string idfa);

/// <summary>The publisher's settings for this player.</summary>
public sealed record PelkoKitRemoteConfig
{
    public PelkoKitRuntimeConfig runtime { get; init; } = new();
}

public sealed record PelkoKitRuntimeConfig
{
    /// <summary>The player's group in a trial; 0 for none.</summary>
    public int segment { get; init; }
}

/// <summary>Whether the publisher's services may drop an event that is reported too often. The local stand-in never does.</summary>
public enum PKEventLimit { Disabled, Enabled }

/// <summary>How the player has obtained an item.</summary>
public enum SourceType { Free = 1, Ads = 2, SoftCurrency = 3, HardCurrency = 4, IAP = 5 }

/// <summary>Called with true before a rewarded advertisement is shown, and with false after it has closed.</summary>
public delegate void RewardedStateCallback(bool isShown);
