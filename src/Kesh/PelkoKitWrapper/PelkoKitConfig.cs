namespace PelkoKitWrapper;

/// <summary>What the game asks of the publisher's services when it starts them.</summary>
public sealed class PelkoKitConfig
{
    public string appKey { get; set; } = "";
    public bool attributionConfigUpdate { get; set; }

    /// <summary>The game itself shows and hides the banner.</summary>
    public bool disableAutoBanner { get; set; }

    /// <summary>The system's language if there is none.</summary>
    public PelkoKitLanguage? overrideSystemLanguage { get; set; } = PelkoKit.StoredLanguage;

    public int overrideAnalyticSegment { get; set; } = -1;

    /// <summary>Above everything that the game shows.</summary>
    public int canvasSortingOrder { get; set; } = 10000;

    /// <summary>The configuration texts are new ones.</summary>
    public Action? remoteConfigUpdated { get; set; }

    /// <summary>A purchase went through that nobody was waiting for any more.</summary>
    public Action? nonConfirmedPurchaseReceived { get; set; }
}
