namespace Fletchwise.Engine.Canvases;

/// <summary>Along which way an image is shown in part: from the left, from the bottom, or round from the top.</summary>
public enum FillKind { Horizontal, Vertical, Radial }
