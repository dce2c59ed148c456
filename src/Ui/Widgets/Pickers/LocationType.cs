/*
 * Tells three kinds of place apart, from country or region to city.
 */
namespace Fletchwise.Ui.Widgets.Pickers;

public enum LocationType { CountryRegion, State, City }
