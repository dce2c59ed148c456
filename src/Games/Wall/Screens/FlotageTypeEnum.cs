namespace Fletchwise.Games.Wall.Screens;

/// <summary>How a floating text rises: straight up, or to the right as well.</summary>
public enum FlotageTypeEnum { Vertical, Fixed }
