namespace Fletchwise.Engine.Rendering;

/// <summary>What a camera draws over before its own picture.</summary>
public enum ClearKind { Sky, Colour, DepthOnly, Nothing }
