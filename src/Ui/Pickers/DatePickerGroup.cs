/*
 * Holds one date for three wheels, which read and set it through the group they are given; after a
 * choice, onDateUpdate refreshes them all.
 */
using System.Globalization;
using Fletchwise.Engine.Scenes;

namespace Kd.Picker;

/// <summary>Asks for a date up to today.</summary>
public sealed class DatePickerGroup : PickerGroup
{
    private readonly DatePicker[] datePickerList;

    public DatePickerGroup() => datePickerList =
    [
        new DatePicker(DateType.Year, this) { Title = "picker_year" },
        new DatePicker(DateType.Month, this) { Title = "picker_month" },
        new DatePicker(DateType.Day, this) { Title = "picker_day" },
    ];

    public DateTime minDate { get; init; } = new(1950, 1, 1);

    /// <summary>
    /// Read once, when the group is made, in local time. It keeps the time of day, so today's
    /// midnight is still within it.
    /// </summary>
    public DateTime maxDate { get; init; }
        = DateTimeOffset.FromUnixTimeMilliseconds(Stage.Current.Clock.UnixMilliseconds).LocalDateTime;

    public DateTime selectDate { get; set; } = new(2000, 1, 1);

    /// <summary>The date is chosen. null: nobody wants to know</summary>
    public Action<DatePickerGroup>? onEnter { get; set; }

    protected override string Title => "picker_date";

    protected override PickerColumn[] Columns => datePickerList;

    public string GetSelectDateStr() => selectDate.ToString("yyyy-MM-dd", CultureInfo.InvariantCulture);

    protected override void Enter() => onEnter?.Invoke(this);

    internal void onDateUpdate()
    {
        // The wheel that was turned is among them. The others follow because their limits hang on
        // the whole date.
        foreach (var column in datePickerList) column.Refresh();
    }
}
