namespace Driver;

/// <summary>A device clock that a test sets, in universal time; it moves on with the game's frames.</summary>
public sealed class ManualClock(DateTime start) : TimeProvider
{
    public DateTime Now { get; set; } = start;

    /// <summary>Where the player is: so many hours ahead of universal time.</summary>
    public double HoursAhead { get; set; }

    public override TimeZoneInfo LocalTimeZone => TimeZoneInfo.CreateCustomTimeZone("Test", TimeSpan.FromHours(HoursAhead), "Test", "Test");
    public override DateTimeOffset GetUtcNow() => new(DateTime.SpecifyKind(Now, DateTimeKind.Utc));
}
