namespace Fletchwise.Games.Simulator.Screens;

/// <summary>Since when scores count.</summary>
public enum TimeFilterType { Week, Month, Year }
