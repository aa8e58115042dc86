using Kesh.Extensions;
using Newtonsoft.Json;

namespace Kesh.Configs;

/// <summary>Finds texts that a configuration would read as an empty value without an error.</summary>
public interface ITextCheck
{
    /// <summary>Returns what is wrong with the text; null if it is understood.</summary>
    string? FindFault(string text);
}

/// <summary>Converts values that a configuration holds as a short text.</summary>
public abstract class ShortTextConverter<T> : JsonConverter<T>, ITextCheck
{
    public virtual string? FindFault(string text) => null;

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
    public override string? FindFault(string text) =>
        text.Length == 0 || text.FromDateTimeString() > DateTime.MinValue ? null : $"\"{text}\" isn't a date like \"31/12/2026 23:59\"";

    protected override string ToText(DateTimeValue value) => value.AsUtcTime().ToConfigString();
    protected override DateTimeValue FromText(string? text) => new(text.FromDateTimeString());
}

public class TimespanValueConverter : ShortTextConverter<TimeSpanValue>
{
    public override string? FindFault(string text) => text.IsConfigString() ? null : $"\"{text}\" isn't a time like \"1d 2h 30m\"";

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
