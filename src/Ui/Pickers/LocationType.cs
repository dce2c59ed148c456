/*
 * Tells a LocationPicker which index of the place it steps.
 */
namespace Kd.Picker;

public enum LocationType { CountryRegion, State, City }
