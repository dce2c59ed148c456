using Fletchwise.Engine.Typography;

namespace Fletchwise.Ui.Look;

/// <summary>The sizes of writing: there are no others, and nothing is smaller than a caption.</summary>
public enum Lettering
{
    /// <summary>A final score, a countdown.</summary>
    Number,

    /// <summary>A welcome, the title of a round.</summary>
    Display,

    /// <summary>The time that is left in a game.</summary>
    Clock,

    /// <summary>Of a screen.</summary>
    Title,

    /// <summary>Of a card or a dialog.</summary>
    Heading,

    /// <summary>Names, values, buttons.</summary>
    Strong,

    /// <summary>What a button says.</summary>
    Action,

    /// <summary>What a field, a menu or a message says.</summary>
    Medium,

    /// <summary>What a tab says.</summary>
    TabAction,

    /// <summary>What one of several values says.</summary>
    Option,

    /// <summary>What a small button says.</summary>
    SmallAction,

    /// <summary>Sentences.</summary>
    Body,

    /// <summary>What a chip says.</summary>
    Chip,

    /// <summary>The least.</summary>
    Caption,
}

internal static class Letterings
{
    /// <summary>Chinese and Japanese letters fill their line, so their lines stand further apart.</summary>
    public static TextStyle In(this Lettering lettering, Language language)
    {
        var isLatin = language == Language.English;
        return lettering switch
        {
            Lettering.Number => new TextStyle(120, 800, 1.1f, -0.015f, HasEqualDigits: true),
            Lettering.Display => new TextStyle(72, 800, isLatin ? 1.1f : 1.2f, -0.015f),
            Lettering.Clock => new TextStyle(56, 800, 1.15f, -0.015f, HasEqualDigits: true),
            Lettering.Title => new TextStyle(40, 800, isLatin ? 1.2f : 1.3f, -0.015f),
            Lettering.Heading => new TextStyle(28, 800, isLatin ? 1.3f : 1.35f),
            Lettering.Strong => new TextStyle(24, 700, isLatin ? 1.35f : 1.4f),
            Lettering.Action => new TextStyle(24, 800, isLatin ? 1.35f : 1.4f),
            Lettering.Medium => new TextStyle(22, 700, isLatin ? 1.35f : 1.4f),
            Lettering.TabAction => new TextStyle(22, 800, isLatin ? 1.35f : 1.4f),
            Lettering.Option => new TextStyle(20, 700, isLatin ? 1.35f : 1.4f),
            Lettering.SmallAction => new TextStyle(20, 800, isLatin ? 1.35f : 1.4f),
            Lettering.Body => new TextStyle(20, 600, isLatin ? 1.4f : 1.5f),
            Lettering.Chip => new TextStyle(18, 800, isLatin ? 1.35f : 1.4f),
            _ => new TextStyle(18, 700, isLatin ? 1.35f : 1.4f),
        };
    }
}
