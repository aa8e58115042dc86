namespace PelkoKitWrapper.StandIn;

/// <summary>How often advertisements may come by themselves. Without a file there is no limit.</summary>
public sealed record AdvertisementPace
{
    const string File = "shop/advertisements.json";

    /// <summary>Of each run of the game.</summary>
    public float QuietMinutesAtStart { get; init; }

    /// <summary>From one to the next. Those that the player has chosen to watch count too.</summary>
    public float MinutesBetween { get; init; }

    /// <summary>Players who have just paid are left alone.</summary>
    public float QuietHoursAfterPayment { get; init; }

    /// <summary>The placements that never get one.</summary>
    public string[] NeverAt { get; init; } = [];

    public static AdvertisementPace Read() => LenientJson.ReadContent<AdvertisementPace>(File) ?? new();

    /// <param name="place">The placement.</param>
    /// <param name="sinceStart">Of this run.</param>
    public bool Allows(string place, TimeSpan sinceStart, TimeSpan sinceLast, TimeSpan sincePayment) =>
        !NeverAt.Contains(place) && sinceStart.TotalMinutes >= QuietMinutesAtStart && sinceLast.TotalMinutes >= MinutesBetween
        && sincePayment.TotalHours >= QuietHoursAfterPayment;
}
