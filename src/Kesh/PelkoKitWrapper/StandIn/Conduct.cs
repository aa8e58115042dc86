namespace PelkoKitWrapper.StandIn;

/// <summary>The behaviour of a simulated service, for tests and for developers.</summary>
public enum Conduct
{
    /// <summary>The player decides.</summary>
    Usual,

    /// <summary>Succeeds immediately, without showing anything.</summary>
    AtOnce,

    /// <summary>Offers nothing.</summary>
    Unavailable,

    /// <summary>The player decides, but the service is slow.</summary>
    Slow,

    /// <summary>The player cancels.</summary>
    Cancelled,

    Failing,

    /// <summary>Is interrupted. A purchase is already paid for by then.</summary>
    CutShort,

    /// <summary>Only for purchases: the connection is lost after the payment, which is reported later.</summary>
    AfterFail,

    /// <summary>Only for purchases: the payment is pending at first, and succeeds later.</summary>
    Deferred,
}
