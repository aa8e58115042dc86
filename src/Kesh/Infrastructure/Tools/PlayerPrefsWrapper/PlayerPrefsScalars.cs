using System.Globalization;
using Engine;
using Kesh.Infrastructure.Tools.PlayerPrefsWrapper.Storage;

namespace Kesh.Infrastructure.Tools.PlayerPrefsWrapper;

/// <summary>A persistent boolean, stored as 1 or 0. Any other number is read as false.</summary>
public sealed class PlayerPrefsBool(string key, bool defaultValue, PlayerPrefTags info = default)
    : PlayerPrefsValue<bool>(key, defaultValue, info)
{
    public override void Refresh() => RealtimeValue = PlayerPrefsCollection.GetInt(Key, _defaultValue ? 1 : 0) == 1;

    protected override void SaveToStorage(bool value) => PlayerPrefsCollection.SetInt(Key, value ? 1 : 0);
}

public sealed class PlayerPrefsInt(string key, int defaultValue, PlayerPrefTags info = default)
    : PlayerPrefsValue<int>(key, defaultValue, info)
{
    public override void Refresh() => RealtimeValue = PlayerPrefsCollection.GetInt(Key, _defaultValue);

    protected override void SaveToStorage(int value) => PlayerPrefsCollection.SetInt(Key, value);
}

public sealed class PlayerPrefsFloat(string key, float defaultValue, PlayerPrefTags info = default)
    : PlayerPrefsValue<float>(key, defaultValue, info)
{
    public override void Refresh() => RealtimeValue = PlayerPrefsCollection.GetFloat(Key, _defaultValue);

    protected override void SaveToStorage(float value) => PlayerPrefsCollection.SetFloat(Key, value);
}

public sealed class PlayerPrefsString(string key, string defaultValue, PlayerPrefTags info = default)
    : PlayerPrefsValue<string>(key, defaultValue, info)
{
    public override void Refresh() => RealtimeValue = PlayerPrefsCollection.GetString(Key, _defaultValue);

    protected override void SaveToStorage(string value) => PlayerPrefsCollection.SetString(Key, value);
}

/// <summary>
/// A persistent date and time, stored as its binary form in digits, which includes the kind of time. Use UTC for anything that is
/// counted from or towards: local time jumps when the player travels or the clocks change.
/// </summary>
public sealed class PlayerPrefsDateTime(string key, DateTime defaultValue, PlayerPrefTags info = default)
    : PlayerPrefsValue<DateTime>(key, defaultValue, info)
{
    public PlayerPrefsDateTime(string key, PlayerPrefTags info = default) : this(key, DateTime.MinValue, info) { }

    /// <summary>
    /// The time since this moment. A moment in the future comes from a wrong clock and is replaced by the current time.
    /// </summary>
    public TimeSpan Elapsed()
    {
        if (Value > App.UtcNow)
            Value = App.UtcNow;
        return App.UtcNow - Value;
    }

    public override void Refresh() =>
        RealtimeValue = long.TryParse(PlayerPrefsCollection.GetString(Key, ""), CultureInfo.InvariantCulture, out var binary)
            ? DateTime.FromBinary(binary)
            : _defaultValue;

    protected override void SaveToStorage(DateTime value) =>
        PlayerPrefsCollection.SetString(Key, value.ToBinary().ToString(CultureInfo.InvariantCulture));
}

/// <summary>A persistent duration, stored in milliseconds. It can't be 0 if its default isn't: a stored 0 is read as the default.</summary>
public sealed class PlayerPrefsTimeSpan(string key, TimeSpan defaultValue, PlayerPrefTags info = default)
    : PlayerPrefsValue<TimeSpan>(key, defaultValue, info)
{
    public PlayerPrefsTimeSpan(string key, PlayerPrefTags info = default) : this(key, TimeSpan.Zero, info) { }

    public override void Refresh()
    {
        var isNumber = double.TryParse(PlayerPrefsCollection.GetString(Key, ""), CultureInfo.InvariantCulture, out var milliseconds);
        RealtimeValue = isNumber && double.IsNormal(milliseconds)
            ? TimeSpan.FromMilliseconds(Math.Round(milliseconds, MidpointRounding.AwayFromZero))
            : _defaultValue;
    }

    protected override void SaveToStorage(TimeSpan value) =>
        PlayerPrefsCollection.SetString(Key, value.TotalMilliseconds.ToString(CultureInfo.InvariantCulture));
}

/// <summary>A persistent enum value, stored by its name.</summary>
public sealed class PlayerPrefsEnum<T>(string key, T defaultValue, PlayerPrefTags info = default)
    : PlayerPrefsValue<T>(key, defaultValue, info) where T : struct, Enum
{
    public override void Refresh() =>
        RealtimeValue = Enum.TryParse<T>(PlayerPrefsCollection.GetString(Key, ""), out var value) ? value : _defaultValue;

    protected override void SaveToStorage(T value) => PlayerPrefsCollection.SetString(Key, value.ToString());
}
