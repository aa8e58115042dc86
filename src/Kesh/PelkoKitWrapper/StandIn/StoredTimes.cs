using System.Globalization;
using Engine;
using Engine.Saving;
using Kesh.Extensions;

namespace PelkoKitWrapper.StandIn;

/// <summary>Stores moments of universal time.</summary>
static class StoredTimes
{
    public static void SetTime(this KeyValueStore store, string key, DateTime time) =>
        store.SetString(key, time.Ticks.ToString(CultureInfo.InvariantCulture));

    /// <summary>The smallest there is when none is stored, or one that is still to come: then the clock was wrong.</summary>
    public static DateTime GetTime(this KeyValueStore store, string key)
    {
        var time = long.TryParse(store.GetString(key), CultureInfo.InvariantCulture, out var ticks) ? ticks.ToTime() : DateTime.MinValue;
        return time <= App.UtcNow ? time : DateTime.MinValue;
    }
}
