using Kesh.Extensions;
using Newtonsoft.Json;

namespace Kesh.Configs;

/// <summary>Converts values that a configuration holds as a short text.</summary>
public abstract class ShortTextConverter<T> : JsonConverter<T>
{
    public sealed override void WriteJson(JsonWriter writer, T? value, JsonSerializer serializer) =>
        writer.WriteValue(value is null ? null : ToText(value));

    public sealed override T ReadJson(JsonReader reader, Type objectType, T? existingValue, bool hasExistingValue, JsonSerializer serializer) =>
        reader.TokenType is JsonToken.String or JsonToken.Null
            ? FromText((string?)reader.Value)
            : throw new InvalidCastException($"A text was expected for a {typeof(T).Name} at \"{reader.Path}\", not a {reader.TokenType}");

    protected abstract string ToText(T value);
    protected abstract T FromText(string? text);
}

public sealed class DateTimeValueConverter : ShortTextConverter<DateTimeValue>
{
    protected override string ToText(DateTimeValue value) => value.AsUtcTime().ToConfigString();
    protected override DateTimeValue FromText(string? text) => new(text.FromDateTimeString());
}

public class TimespanValueConverter : ShortTextConverter<TimeSpanValue>
{
    protected override string ToText(TimeSpanValue value) => ((TimeSpan)value).ToConfigString();
    protected override TimeSpanValue FromText(string? text) => new(text.FromConfigString());
}

/// <summary>A second name of <see cref="TimespanValueConverter"/>, used by the boosters' configuration.</summary>
public sealed class TimeSpanValueJsonConverter : TimespanValueConverter;

public sealed class TimeOfDayValueConverter : ShortTextConverter<TimeOfDayValue>
{
    protected override string ToText(TimeOfDayValue value) => ((TimeSpan)value).ToTimeOfDayString();
    protected override TimeOfDayValue FromText(string? text) => new(text.FromTimeOfDayString());
}

/// <summary>Converts durations of configurations that use the system's type instead of <see cref="TimeSpanValue"/>.</summary>
public sealed class TimespanConverter : ShortTextConverter<TimeSpan>
{
    protected override string ToText(TimeSpan value) => value.ToConfigString();
    protected override TimeSpan FromText(string? text) => text.FromConfigString();
}
