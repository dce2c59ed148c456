namespace Fletchwise.Engine.Canvases;

/// <summary>A row, from left to right.</summary>
public sealed class HorizontalLayout() : LinearLayout(Axis.Across);
