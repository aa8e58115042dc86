using Newtonsoft.Json;

namespace Kesh.Configs;

/// <summary>A configured date and time without a time zone. The caller decides whether it is in UTC or in local time.</summary>
public sealed record DateTimeValue
{
    public static readonly DateTimeValue Empty = new();

    // Serialised, so that data written without the converters for configurations keeps the value. The types below do the same.
    [JsonProperty] readonly long _ticks;

    public DateTimeValue() { }

    public DateTimeValue(DateTime value) => _ticks = value.Ticks;

    public DateTime AsUtcTime() => new(_ticks, DateTimeKind.Utc);

    /// <summary>Returns the value as local time, without conversion: 20:00 stays 20:00.</summary>
    public DateTime AsLocalTime() => new(_ticks, DateTimeKind.Local);

    public static implicit operator DateTime(DateTimeValue value) => value.AsUtcTime();
}

/// <summary>A configured duration.</summary>
public sealed record TimeSpanValue
{
    public static readonly TimeSpanValue Empty = new();

    [JsonProperty] readonly long _ticks;

    public TimeSpanValue() { }

    public TimeSpanValue(TimeSpan value) => _ticks = value.Ticks;

    public static implicit operator TimeSpan(TimeSpanValue value) => new(value._ticks);
}

/// <summary>A configured time of day, as the time since midnight.</summary>
public sealed record TimeOfDayValue
{
    public static readonly TimeOfDayValue Empty = new();

    [JsonProperty] readonly long _ticks;

    public TimeOfDayValue() { }

    public TimeOfDayValue(TimeSpan value) => _ticks = value.Ticks;

    public static implicit operator TimeSpan(TimeOfDayValue value) => new(value._ticks);
}
