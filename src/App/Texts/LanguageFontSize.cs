namespace Fletchwise.App.Texts;

/// <summary>How large an element writes in one language, where its own size doesn't fit.</summary>
/// <param name="lineSpacing">from line to line, in font sizes; 0: as it is</param>
public sealed record LanguageFontSize(LanguageEnum language, int fontSize, float lineSpacing = 0);
