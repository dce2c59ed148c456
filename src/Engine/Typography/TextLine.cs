namespace Fletchwise.Engine.Typography;

/// <param name="Start">index of its first letter</param>
/// <param name="End">index after its last letter, blanks and the line break included</param>
/// <param name="Width">without the blanks at its end</param>
public readonly record struct TextLine(int Start, int End, float Width);
