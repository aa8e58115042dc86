namespace PelkoKitWrapper;

/// <summary>The running application, as the publisher's services see it.</summary>
public sealed record PelkoKitRuntimeInfo(string version, string idfa);

/// <summary>What the publisher has decided about this player.</summary>
public sealed record PelkoKitRemoteConfig
{
    public PelkoKitRuntimeConfig runtime { get; init; } = new();
}

public sealed record PelkoKitRuntimeConfig
{
    /// <summary>The group of players for a trial; 0 for none.</summary>
    public int segment { get; init; }
}

/// <summary>Whether the publisher's services may leave out an event that comes too often.</summary>
public enum PKEventLimit { Disabled, Enabled }

/// <summary>Where an item came from.</summary>
public enum SourceType { Free = 1, Ads = 2, SoftCurrency = 3, HardCurrency = 4, IAP = 5 }

/// <summary>True when a rewarded advertisement is about to be shown, false when it has closed.</summary>
public delegate void RewardedStateCallback(bool isShown);
