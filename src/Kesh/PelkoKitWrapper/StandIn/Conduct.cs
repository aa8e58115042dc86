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

    /// <summary>Breaks off halfway. A purchase fails although it is paid for, and the payment can be queried at once.</summary>
    CutShort,

    /// <summary>
    /// Only for purchases: fails for lack of a connection. The purchase is paid for nevertheless, but that is only reported some
    /// seconds later.
    /// </summary>
    AfterFail,

    /// <summary>Only for purchases: the payment is pending at first, and is reported as successful some seconds later.</summary>
    Deferred,
}
