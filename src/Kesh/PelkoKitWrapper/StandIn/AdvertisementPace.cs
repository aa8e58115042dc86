using Kesh.Configs;

namespace PelkoKitWrapper.StandIn;

/// <summary>Limits how often advertisements appear that the player hasn't asked for. Without a file there is no limit.</summary>
public sealed record AdvertisementPace
{
    public const string File = "shop/advertisements.json";

    /// <summary>The time without advertisements after each start of the game.</summary>
    public float QuietMinutesAtStart { get; init; }

    /// <summary>The minimum time between two advertisements, including those that the player has chosen to watch.</summary>
    public float MinutesBetween { get; init; }

    /// <summary>The time without advertisements after a payment.</summary>
    public float QuietHoursAfterPayment { get; init; }

    /// <summary>The placements without advertisements.</summary>
    [RefersTo("placement")] public string[] NeverAt { get; init; } = [];

    public static AdvertisementPace Read() => LenientJson.ReadContent<AdvertisementPace>(File) ?? new();

    /// <param name="place">The placement of the advertisement.</param>
    /// <param name="sinceStart">The time since the start of the game.</param>
    public bool Allows(string place, TimeSpan sinceStart, TimeSpan sinceLast, TimeSpan sincePayment) =>
        !NeverAt.Contains(place) && sinceStart.TotalMinutes >= QuietMinutesAtStart && sinceLast.TotalMinutes >= MinutesBetween
        && sincePayment.TotalHours >= QuietHoursAfterPayment;
}
