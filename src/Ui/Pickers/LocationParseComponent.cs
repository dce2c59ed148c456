using Fletchwise.Engine.Scenes;

namespace Kd.Picker;

/// <summary>Keeps the table of places of a scene at hand, to turn stored codes into names.</summary>
public sealed class LocationParseComponent(string xmlFileText) : Component
{
    private static readonly Slot<LocationParseComponent?> sole = new(static () => null);

    /// <summary>null: no scene has one now</summary>
    public static LocationParseComponent? ins { get => sole.Value; private set => sole.Value = value; }

    public LocationParser locationParser { get; } = new(xmlFileText);

    public (string Country, string State, string City) ParseNameByCode(string countryCode, string? stateCode, string? cityCode)
        => locationParser.ParseNameByCode(countryCode, stateCode, cityCode);

    protected override void OnCreated() => ins = this;
}
