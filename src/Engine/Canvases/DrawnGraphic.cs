namespace Fletchwise.Engine.Canvases;

/// <summary>A graphic at its place in the drawing order.</summary>
/// <param name="Clip">null: nothing cuts it off</param>
internal readonly record struct DrawnGraphic(Graphic Graphic, Clip? Clip, float Alpha, bool TakesHits);
