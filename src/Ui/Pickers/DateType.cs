/*
 * Reads one part of a date as a number, or moves the whole date by that part.
 */
namespace Kd.Picker;

/// <summary>The part of a date that a column shows and steps.</summary>
public enum DateType { Year, Month, Day, Hour, Minute, Second }

public static class DateTypes
{
    public static int Of(this DateType type, DateTime date) => type switch
    {
        DateType.Year => date.Year,
        DateType.Month => date.Month,
        DateType.Day => date.Day,
        DateType.Hour => date.Hour,
        DateType.Minute => date.Minute,
        _ => date.Second,
    };

    /// <summary>
    /// Larger parts carry over: a day after 31 January is 1 February. Months and years shorten the
    /// day where needed, so 31 January, a month on and a month back, ends on the 28th or 29th.
    /// </summary>
    public static DateTime Step(this DateType type, DateTime date, int steps) => type switch
    {
        DateType.Year => date.AddYears(steps),
        DateType.Month => date.AddMonths(steps),
        DateType.Day => date.AddDays(steps),
        DateType.Hour => date.AddHours(steps),
        DateType.Minute => date.AddMinutes(steps),
        _ => date.AddSeconds(steps),
    };
}
