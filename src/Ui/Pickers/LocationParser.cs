using System.Xml.Linq;

namespace Kd.Picker;

/// <summary>A table of countries with their states, and these with their cities.</summary>
public sealed class LocationParser
{
    public LocationParser(string xmlFileText)
    {
        var root = XDocument.Parse(xmlFileText).Element("Location")
            ?? throw new FormatException("The table of places begins with <Location>.");
        CountryRegionList = [.. root.Elements("CountryRegion")];
    }

    public IReadOnlyList<XElement> CountryRegionList { get; }

    /// <summary>The names of stored codes, as far as the table knows them.</summary>
    public (string Country, string State, string City) ParseNameByCode(string countryCode, string? stateCode, string? cityCode)
    {
        if (CountryRegionList.FirstOrDefault(country => Code(country) == countryCode) is not { } country) return ("", "", "");

        // Some countries have cities but no states: there, one state without a code holds them.
        var state = country.Elements("State").FirstOrDefault(state
            => Code(state) is { } code
                ? code == stateCode && state.Attribute("Name") is not null
                : string.IsNullOrEmpty(stateCode));
        var city = state?.Elements("City")
            .FirstOrDefault(city => Code(city) is { } code && code == cityCode && city.Attribute("Name") is not null);
        return (Name(country), Code(state) is null ? "" : Name(state), Name(city));
    }

    /// <summary>Where stored codes stand in the table: as far as it knows them, and first below that.</summary>
    public LocationInfo Find(string country, string state, string city)
    {
        var countryIndex = IndexIn(CountryRegionList, country);
        var states = CountryRegionList.ElementAtOrDefault(countryIndex)?.Elements("State").ToList() ?? [];
        var stateIndex = IndexIn(states, state);
        var cities = states.ElementAtOrDefault(stateIndex)?.Elements("City").ToList() ?? [];
        return new LocationInfo(this, countryIndex, stateIndex, IndexIn(cities, city));
    }

    private static int IndexIn(IReadOnlyList<XElement> places, string code)
        => Math.Max(0, places.ToList().FindIndex(place => Code(place) == code));

    internal static string? Code(XElement? place) => (string?)place?.Attribute("Code");

    internal static string Name(XElement? place) => (string?)place?.Attribute("Name") ?? "";
}
