namespace Fletchwise.Engine.Canvases;

public enum FitMode { Free, Min, Preferred }
