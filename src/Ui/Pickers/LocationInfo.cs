/*
 * Names a place by three indexes and looks its elements up in the parser's table on each use. The
 * Change methods return a new place without checking it, so a caller has to ask IsValid before
 * keeping the result.
 */
using System.Xml.Linq;

namespace Kd.Picker;

/// <summary>A place in the table, by its index on each level. What has no states or cities is named by index 0 there.</summary>
public sealed record LocationInfo(LocationParser locationParser, int CountryRegionIndex, int StateIndex, int CityIndex)
{
    private XElement? Country => At(locationParser.CountryRegionList, CountryRegionIndex);

    private XElement? State => At(Country?.Elements("State"), StateIndex);

    private XElement? City => At(State?.Elements("City"), CityIndex);

    /// <summary>
    /// State and city go back to 0, as their old indexes belong to another country's lists.
    /// </summary>
    public LocationInfo ChangeCountryRegionIndex(int num) => new(locationParser, CountryRegionIndex + num, 0, 0);

    public LocationInfo ChangeStateIndex(int num) => new(locationParser, CountryRegionIndex, StateIndex + num, 0);

    public LocationInfo ChangeCityIndex(int num) => new(locationParser, CountryRegionIndex, StateIndex, CityIndex + num);

    /// <summary>
    /// A level without entries accepts only index 0: in a country without states, 0 and 0 pass, but
    /// state 1 fails.
    /// </summary>
    public bool IsValid()
    {
        if (Country is not { } country) return false;
        if (!country.Elements("State").Any()) return StateIndex == 0 && CityIndex == 0;
        if (State is not { } state) return false;
        return City is not null || (CityIndex == 0 && !state.Elements("City").Any());
    }

    public (string Name, string Code) GetCountryRegion() => Read(Country);

    public (string Name, string Code) GetState() => Read(State);

    public (string Name, string Code) GetCity() => Read(City);

    /// <summary>
    /// A missing parent or an index outside the list gives null, which passes down to the levels
    /// below.
    /// </summary>
    private static XElement? At(IEnumerable<XElement>? places, int index) => index < 0 ? null : places?.ElementAtOrDefault(index);

    private static (string, string) Read(XElement? place) => (LocationParser.Name(place), LocationParser.Code(place) ?? "");
}
