namespace Driver;

/// <summary>A clock that tests can set, in UTC. It advances with the game's frames.</summary>
public sealed class ManualClock(DateTime start) : TimeProvider
{
    public DateTime Now { get; set; } = start;

    /// <summary>The player's time zone, in hours ahead of UTC.</summary>
    public double HoursAhead { get; set; }

    public override TimeZoneInfo LocalTimeZone => TimeZoneInfo.CreateCustomTimeZone("Test", TimeSpan.FromHours(HoursAhead), "Test", "Test");
    public override DateTimeOffset GetUtcNow() => new(DateTime.SpecifyKind(Now, DateTimeKind.Utc));
}
