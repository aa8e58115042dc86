namespace PelkoKitWrapper;

/// <summary>
/// The settings with which the game starts the publisher's services. The local stand-in ignores the key and what concerns
/// attribution and analytics.
/// </summary>
public sealed class PelkoKitConfig
{
    public string appKey { get; set; } = "";
    public bool attributionConfigUpdate { get; set; }

    /// <summary>Whether the game itself shows and hides the banner.</summary>
    public bool disableAutoBanner { get; set; }

    /// <summary>The language to use; null for the system's.</summary>
    public PelkoKitLanguage? overrideSystemLanguage { get; set; } = PelkoKit.StoredLanguage;

    /// <summary>The segment in which analytics count the player; -1 for no override.</summary>
    public int overrideAnalyticSegment { get; set; } = -1;

    /// <summary>The sorting order of the services' own views, above everything that the game shows.</summary>
    public int canvasSortingOrder { get; set; } = 10000;

    /// <summary>Called on the main thread when the configuration texts have changed.</summary>
    public Action? remoteConfigUpdated { get; set; }

    /// <summary>Called on any thread when a purchase is paid for after its caller has stopped waiting.</summary>
    public Action? nonConfirmedPurchaseReceived { get; set; }
}
