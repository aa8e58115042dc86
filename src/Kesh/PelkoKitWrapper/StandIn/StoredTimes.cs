using System.Globalization;
using Engine.Saving;

namespace PelkoKitWrapper.StandIn;

/// <summary>Stores moments of universal time.</summary>
static class StoredTimes
{
    public static void SetTime(this KeyValueStore store, string key, DateTime time) =>
        store.SetString(key, time.Ticks.ToString(CultureInfo.InvariantCulture));

    /// <summary>The smallest there is when none is stored.</summary>
    public static DateTime GetTime(this KeyValueStore store, string key) =>
        long.TryParse(store.GetString(key), CultureInfo.InvariantCulture, out var ticks) ? new(ticks, DateTimeKind.Utc) : DateTime.MinValue;
}
