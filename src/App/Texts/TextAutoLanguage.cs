using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.App.Texts;

/// <summary>
/// Writes the text of a number on its element, in the player's language. New screens use <see cref="TextAutoLanguage2"/>.
/// </summary>
public sealed class TextAutoLanguage : Component
{
    private static readonly Slot<TextFollowers<TextAutoLanguage>> Followers
        = new(() => new(Load, element => element.ApplyText()));

    public int textID;

    /// <summary>Laid out at once after each new text; null: in its turn, with everything else.</summary>
    public RectTransform? layoutRebuildObject;

    /// <summary>Set before <see cref="SetText"/>.</summary>
    public string[] textFormatArgs = [];

    public LanguageFontSize[] languageFontSizes = [];

    /// <summary>-1: not shown yet</summary>
    public int defaultFontSize = -1;

    public static void Init() => Followers.Value.Init();

    public static void ChangeLanguage(LanguageEnum languageEnum) => Followers.Value.Change(languageEnum);

    /// <summary>The language of the table: Chinese for a number that names no language.</summary>
    public static LanguageEnum GetLanguage()
    {
        Init();
        return Followers.Value.Language is LanguageEnum.English or LanguageEnum.Japan
            ? Followers.Value.Language
            : LanguageEnum.Chinese;
    }

    public static string GetText(int textID, params object?[] arguments) => Followers.Value.Table.Of($"text{textID}", arguments);

    public void SetText(int id)
    {
        textID = id;
        var content = GetText(id, textFormatArgs);
        var text = Need<Text>();
        text.Content = content;

        if (defaultFontSize == -1) defaultFontSize = text.FontSize;
        else text.FontSize = defaultFontSize;
        if (Array.FindLast(languageFontSizes, size => size.language == Followers.Value.Language) is { } own)
            text.FontSize = own.fontSize;

        if (layoutRebuildObject is not null) Stage.Canvases.Rebuild(layoutRebuildObject);
    }

    public void ApplyText() => SetText(textID);

    public int GetTextID() => textID;

    protected override void OnCreated() => Init();

    protected override void OnStarted() => Followers.Value.Add(this);

    protected override void OnDestroyed() => Followers.Value.Remove(this);

    private static TextTable Load(LanguageEnum language)
    {
        var chinese = Read("LanguageDefault");
        return language switch
        {
            LanguageEnum.English => Read("LanguageEnglish", chinese),
            LanguageEnum.Japan => Read("LanguageJapan", chinese),
            _ => chinese,
        };

        static TextTable Read(string name, TextTable? rest = null)
            => TextTable.Load(Stage.Current.Resources, $"TextAutoLanguage/{name}", rest);
    }
}
