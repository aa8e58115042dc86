using System.Globalization;
using Engine;
using Engine.Saving;
using Kesh.Extensions;

namespace PelkoKitWrapper.StandIn;

/// <summary>Stores and reads times in UTC.</summary>
static class StoredTimes
{
    public static void SetTime(this KeyValueStore store, string key, DateTime time) =>
        store.SetString(key, time.Ticks.ToString(CultureInfo.InvariantCulture));

    /// <summary>
    /// Returns <see cref="DateTime.MinValue"/> if no time is stored, or if it is in the future because the clock was wrong.
    /// </summary>
    public static DateTime GetTime(this KeyValueStore store, string key)
    {
        var time = long.TryParse(store.GetString(key), CultureInfo.InvariantCulture, out var ticks) ? ticks.ToTime() : DateTime.MinValue;
        return time <= App.UtcNow ? time : DateTime.MinValue;
    }
}
