namespace Fletchwise.Engine.Canvases;

/// <summary>Whether a canvas lies over all cameras, stands in front of one, or somewhere in the world.</summary>
public enum CanvasKind { Overlay, Camera, World }
