namespace Fletchwise.Engine.Canvases;

/// <summary>A column, from top to bottom.</summary>
public sealed class VerticalLayout() : LinearLayout(Axis.Upright);
