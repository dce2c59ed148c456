namespace Fletchwise.Engine.Canvases;

/// <summary><see cref="Filling"/>: as preferred, but at least as large as its parent.</summary>
public enum FitMode { Free, Min, Preferred, Filling }
