/*
 * Holds one date for three wheels and hands itself to onEnter when it is chosen. Setting the date
 * refreshes the wheels from the setter itself, so a new value from elsewhere shows as well.
 */
using System.Globalization;

namespace Kd.Picker;

/// <summary>Asks for a birthday.</summary>
public sealed class DatePickerGroupNew : PickerGroup
{
    /// <summary>
    /// Shared by reading and writing, so that what GetSelectDateStr returns can be passed to the
    /// constructor again.
    /// </summary>
    private const string Format = "yyyy-MM-dd";

    private readonly DatePickerNew[] _datePickerList;
    private DateTime selectDate = new(1995, 1, 1);

    /// <param name="date">where it begins, written as <see cref="GetSelectDateStr"/> does; anything else: where most do</param>
    public DatePickerGroupNew(string date = "")
    {
        // The limits have their defaults here, as an object initializer runs only later.
        // "2001-02-30" is no date and "1949-12-31" is too early: both leave 1 January 1995.
        if (DateTime.TryParseExact(date, Format, CultureInfo.InvariantCulture, DateTimeStyles.None, out var known)
            && known >= _minDate && known <= _maxDate)
            selectDate = known;
        _datePickerList =
        [
            new DatePickerNew(DateType.Year, this) { Title = "picker_year" },
            new DatePickerNew(DateType.Month, this) { Title = "picker_month" },
            new DatePickerNew(DateType.Day, this) { Title = "picker_day" },
        ];
    }

    public DateTime _minDate { get; init; } = new(1950, 1, 1);

    public DateTime _maxDate { get; init; } = new(2060, 1, 1);

    public DateTime _selectDate
    {
        get => selectDate;
        set
        {
            selectDate = value;
            // Until Stands is true, only the value is kept.
            if (!Stands) return;
            foreach (var column in _datePickerList) column.RefreshDateList();
        }
    }

    /// <summary>The date is chosen. null: nobody wants to know</summary>
    public Action<DatePickerGroupNew>? onEnter { get; set; }

    protected override string Title => "picker_date";

    protected override PickerColumn[] Columns => _datePickerList;

    public string GetSelectDateStr() => selectDate.ToString(Format, CultureInfo.InvariantCulture);

    protected override void Enter() => onEnter?.Invoke(this);
}
