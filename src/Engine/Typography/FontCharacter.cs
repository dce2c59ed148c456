using System.Numerics;

namespace Fletchwise.Engine.Typography;

/// <summary>
/// A letter of a font that is a picture: where it lies there, and its edges from the pen and the top of the line.
/// </summary>
/// <param name="Index">the character it stands for</param>
public readonly record struct FontCharacter(
    int Index, Vector2 UvBottomLeft, Vector2 UvBottomRight, Vector2 UvTopLeft, Vector2 UvTopRight,
    float MinX, float MaxX, float MinY, float MaxY, float Advance, int GlyphWidth, int GlyphHeight);
