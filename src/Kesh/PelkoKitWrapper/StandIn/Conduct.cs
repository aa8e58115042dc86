namespace PelkoKitWrapper.StandIn;

/// <summary>How a service behaves, for tests and for developers who want to see the game cope with it.</summary>
public enum Conduct
{
    /// <summary>As the player decides.</summary>
    Usual,

    /// <summary>All goes well at once; nothing is shown and nobody is asked.</summary>
    AtOnce,

    /// <summary>Nothing is available.</summary>
    Unavailable,

    /// <summary>As the player decides, but it takes its time.</summary>
    Slow,

    /// <summary>The player changes their mind.</summary>
    Cancelled,

    Failing,

    /// <summary>It begins and breaks off. A purchase was paid for by then.</summary>
    CutShort,

    /// <summary>A purchase only: it was paid for when the connection broke off. Nobody hears of it until there is one again.</summary>
    AfterFail,

    /// <summary>A purchase only: it is promised at first, and goes through when nobody is waiting any more.</summary>
    Deferred,
}
