/*
 * Ties one wheel to one level of the place that its group holds. The base wheel asks TryStep for
 * neighbours and writes the value on its top line to Chosen; the type decides which index moves
 * and which name is shown.
 */
using Fletchwise.Ui.Look;

namespace Kd.Picker;

/// <summary>One level of its group's place on a wheel.</summary>
public sealed class LocationPicker(LocationType type, LocationPickerGroup group) : WheelPicker<LocationInfo>
{
    private const string NothingToChoose = "–";

    protected override float WidthUnits => 310;

    protected override Lettering Lettering => Lettering.Body;

    protected override LocationInfo Chosen { get => group.selectLocation; set => group.selectLocation = value; }

    protected override string TextOf(LocationInfo value)
    {
        var (name, _) = type switch
        {
            LocationType.CountryRegion => value.GetCountryRegion(),
            LocationType.State => value.GetState(),
            _ => value.GetCity(),
        };
        return name == "" ? NothingToChoose : name;
    }

    /// <summary>
    /// Sets next even when it returns false; it is then no valid place.
    /// </summary>
    protected override bool TryStep(LocationInfo value, int steps, out LocationInfo next)
    {
        next = type switch
        {
            LocationType.CountryRegion => value.ChangeCountryRegionIndex(steps),
            LocationType.State => value.ChangeStateIndex(steps),
            _ => value.ChangeCityIndex(steps),
        };
        return next.IsValid();
    }

    /// <summary>
    /// Rebuilds all columns, since a new country also changes the states and cities. Refresh
    /// doesn't call OnChosen, so this ends there.
    /// </summary>
    protected override void OnChosen() => group.onLocationUpdate();
}
