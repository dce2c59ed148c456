using Fletchwise.Engine.Rendering;

namespace Fletchwise.Engine.Canvases;

/// <summary>A place on a sheet of pictures, in shares of its texture.</summary>
public readonly record struct AtlasSlot(Texture Texture, Rect Uv);
