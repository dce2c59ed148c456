namespace Kd.Picker;

/// <summary>Asks for a country, a state and a city.</summary>
public sealed class LocationPickerGroup : PickerGroup
{
    private readonly LocationPicker[] locationPickerList;

    /// <param name="country">the code of where it begins, as the next two; unknown: at the first of the table</param>
    public LocationPickerGroup(string xmlFileText, string country = "", string state = "", string city = "")
    {
        selectLocation = new LocationParser(xmlFileText).Find(country, state, city);
        locationPickerList =
        [
            new LocationPicker(LocationType.CountryRegion, this) { Title = "picker_country" },
            new LocationPicker(LocationType.State, this) { Title = "picker_state" },
            new LocationPicker(LocationType.City, this) { Title = "picker_city" },
        ];
        Width = 1080;
    }

    public LocationInfo selectLocation { get; internal set; }

    /// <summary>The place is chosen. null: nobody wants to know</summary>
    public Action<LocationInfo>? onEnter { get; set; }

    protected override string Title => "picker_region";

    protected override PickerColumn[] Columns => locationPickerList;

    protected override void Enter() => onEnter?.Invoke(selectLocation);

    internal void onLocationUpdate()
    {
        foreach (var column in locationPickerList) column.Refresh();
    }
}
