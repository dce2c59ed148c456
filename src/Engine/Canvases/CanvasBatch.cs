using Fletchwise.Engine.Rendering;

namespace Fletchwise.Engine.Canvases;

/// <summary>Points that are drawn in one go, three for each triangle.</summary>
/// <param name="Texture">null: plain colour</param>
/// <param name="Material">null: the plain canvas shader</param>
public readonly record struct CanvasBatch(Texture? Texture, Material? Material, int First, int Count);
