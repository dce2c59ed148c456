namespace Fletchwise.Engine.Canvases;

public enum Axis { Across, Upright }
