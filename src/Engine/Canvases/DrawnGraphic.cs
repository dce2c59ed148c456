namespace Fletchwise.Engine.Canvases;

/// <summary>A graphic at its place in the drawing order.</summary>
/// <param name="Clip">null: nothing cuts it off</param>
/// <param name="Scale">units of the canvas for each of its own, as far as <see cref="DesignUnits"/> say so</param>
internal readonly record struct DrawnGraphic(Graphic Graphic, Clip? Clip, float Alpha, float Scale, bool TakesHits);
