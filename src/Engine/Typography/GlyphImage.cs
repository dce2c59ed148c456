using System.Numerics;
using Fletchwise.Engine.Canvases;

namespace Fletchwise.Engine.Typography;

/// <summary>A letter in pixels. The offset leads from the pen to its lower left corner; a size of 0: nothing to see.</summary>
internal readonly record struct GlyphImage(AtlasSlot Slot, Vector2 Offset, Vector2 Size);
