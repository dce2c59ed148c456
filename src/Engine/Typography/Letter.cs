using Fletchwise.Engine.Rendering;

namespace Fletchwise.Engine.Typography;

/// <summary>Where one character of a text stands.</summary>
/// <param name="Face">null: there is nothing to see</param>
/// <param name="X">from the start of its line</param>
/// <param name="Color">null: the colour of the whole text</param>
internal readonly record struct Letter(Face? Face, ushort Glyph, float X, float Advance, Color? Color);
