using Fletchwise.Engine.Rendering;

namespace Fletchwise.Engine.Typography;

/// <summary>Where one character of a text stands.</summary>
/// <param name="Face">null: there is nothing to see, or it is a letter of a <see cref="BitmapFont"/></param>
/// <param name="Glyph">the number of its outline; in a <see cref="BitmapFont"/>, its character</param>
/// <param name="X">from the start of its line</param>
/// <param name="Color">null: the colour of the whole text</param>
/// <param name="Link">counts the links of the text from 1; 0: it belongs to none</param>
internal readonly record struct Letter(Face? Face, ushort Glyph, float X, float Advance, Color? Color = null, int Link = 0);
