using Kesh.Extensions;

namespace PelkoEventScheduler;

/// <summary>Finds times that come back each week, on the player's clock.</summary>
public static class TimeLogic
{
    const int Week = 7;

    /// <summary>The first of these times between two moments.</summary>
    /// <param name="daysOfWeek">In the order in which they come after the Sunday.</param>
    public static DateTime? GetNextTimeTrigger(IReadOnlyList<DayOfWeek> daysOfWeek, TimeSpan timeOfDay, DateTime minTime, DateTime maxTime)
    {
        if (daysOfWeek.Count == 0)
            return null;
        for (var week = minTime.StartOfWeek(); week < maxTime; week = week.AddDays(Week))
        {
            foreach (var day in daysOfWeek)
            {
                var time = week.AddDays((int)day) + timeOfDay;
                if (time > maxTime)
                    return null;
                if (time >= minTime)
                    return time;
            }
        }
        return null;
    }

    /// <summary>The beginning of the interval that this time lies in.</summary>
    public static DateTime? GetCurrentIntervalStart(IReadOnlyList<DayOfWeek> daysOfWeek, TimeSpan timeOfDay, TimeSpan duration, DateTime checkTime)
    {
        foreach (var day in daysOfWeek)
        {
            var start = GetLatestStart(day, timeOfDay, checkTime);
            if (checkTime < start + duration)
                return start;
        }
        return null;
    }

    /// <summary>The latest such day and time of day up to this time.</summary>
    internal static DateTime GetLatestStart(DayOfWeek day, TimeSpan timeOfDay, DateTime time)
    {
        var start = time.StartOfWeek().AddDays((int)day) + timeOfDay;
        return time < start ? start.AddDays(-Week) : start;
    }
}

public static class DateTimeExt
{
    public static string ToLocalString(this DateTime dateTime) => dateTime.ToString("dd/MM/yyyy HH:mm");
}
