namespace Fletchwise.Engine.Typography;

/// <param name="Size">of the font, in units</param>
/// <param name="Weight">400: regular, 700: bold, 800: heavy</param>
/// <param name="LineSpacing">from line to line, in font sizes</param>
/// <param name="LetterSpacing">added to every letter, in font sizes</param>
/// <param name="HasEqualDigits">each digit takes the room of the widest, so that a running clock does not tremble</param>
/// <param name="HasTags">whether <c>&lt;color=…&gt;</c> colours the text in place of being shown</param>
/// <param name="Font">null: the fonts of the system</param>
public readonly record struct TextStyle(
    float Size, int Weight = 400, float LineSpacing = 1.35f, float LetterSpacing = 0,
    bool HasEqualDigits = false, bool HasTags = true, BitmapFont? Font = null);
