/*
 * Selects the font list in FontBook; English, being 0, is the default.
 */
namespace Fletchwise.Engine.Typography;

public enum Language { English, Chinese, Japanese }
