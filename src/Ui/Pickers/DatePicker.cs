/*
 * Shows one part of a date, but steps through whole dates, which it reads from and writes to the
 * group that its neighbours share.
 */
using System.Globalization;
using Fletchwise.Ui.Look;

namespace Kd.Picker;

/// <summary>A part of its group's date on a wheel.</summary>
public sealed class DatePicker(DateType type, DatePickerGroup group) : WheelPicker<DateTime>
{
    protected override float WidthUnits => 130;

    protected override Lettering Lettering => Lettering.Strong;

    protected override DateTime Chosen { get => group.selectDate; set => group.selectDate = value; }

    protected override string TextOf(DateTime value) => type.Of(value).ToString(CultureInfo.InvariantCulture);

    protected override bool TryStep(DateTime value, int steps, out DateTime next)
    {
        // Both limits count as allowed. The whole date is compared: up to 15 March 2024, 1 April
        // 2023 passes and 1 April 2024 doesn't.
        next = type.Step(value, steps);
        return next >= group.minDate && next <= group.maxDate;
    }

    protected override void OnChosen() => group.onDateUpdate();
}
