using Kesh.Extensions;

namespace PelkoEventScheduler;

/// <summary>Calculates times that repeat every week, in local time.</summary>
public static class TimeLogic
{
    const int DaysInWeek = 7;

    /// <summary>Returns the first of the weekly times between two moments; null if there is none.</summary>
    /// <param name="daysOfWeek">The days in the order of the week, which starts on Sunday.</param>
    public static DateTime? GetNextTimeTrigger(IReadOnlyList<DayOfWeek> daysOfWeek, TimeSpan timeOfDay, DateTime minTime, DateTime maxTime)
    {
        if (daysOfWeek.Count == 0)
            return null;
        for (var week = minTime.StartOfWeek(); week < maxTime; week = week.AddDays(DaysInWeek))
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

    /// <summary>Returns the start of the weekly interval that contains this time; null if there is none.</summary>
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

    /// <summary>Returns the last occurrence of this day of the week and time of day, up to <paramref name="time"/>.</summary>
    internal static DateTime GetLatestStart(DayOfWeek day, TimeSpan timeOfDay, DateTime time)
    {
        var start = time.StartOfWeek().AddDays((int)day) + timeOfDay;
        return time < start ? start.AddDays(-DaysInWeek) : start;
    }
}

public static class DateTimeExt
{
    public static string ToLocalString(this DateTime dateTime) => dateTime.ToString("dd/MM/yyyy HH:mm");
}
