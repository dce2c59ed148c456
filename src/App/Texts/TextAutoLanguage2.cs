using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.App.Texts;

/// <summary>Writes the text of a key on its element, in the player's language.</summary>
public sealed class TextAutoLanguage2 : Component
{
    private static readonly Slot<TextFollowers<TextAutoLanguage2>> Followers
        = new(() => new(Load, element => element.ApplyToText()));

    public string textKey = "";

    /// <summary>Laid out at once after each new text; null: in its turn, with everything else.</summary>
    public RectTransform? layoutRebuildObject;

    /// <summary>Set before <see cref="SetTextKey"/>.</summary>
    public object[] textFormatArgs = [];

    public LanguageFontSize[] languageFontSizes = [];

    /// <summary>-1: not shown yet</summary>
    public int defaultFontSize = -1;

    /// <summary>For screens that change the written text further, as to cut it to its width.</summary>
    public Action<Text>? onApplyToNext;

    public static event Action<LanguageEnum> OnLanguageChanged
    {
        add => Followers.Value.Changed += value;
        remove => Followers.Value.Changed -= value;
    }

    public static void Init() => Followers.Value.Init();

    public static void ChangeLanguage(LanguageEnum languageEnum) => Followers.Value.Change(languageEnum);

    public static LanguageEnum GetLanguage()
    {
        Init();
        return Followers.Value.Language;
    }

    public static string GetTextByKey(string textKey, params object?[] arguments) => Followers.Value.Table.Of(textKey, arguments);

    /// <summary>
    /// For texts whose key is the Chinese text itself, as the server's messages: what has no translation stays as it is.
    /// </summary>
    public static string GetTextByCNKey(string textKey) => Followers.Value.Table.Find(textKey) ?? textKey;

    public void SetTextKey(string key)
    {
        textKey = key;
        var content = GetTextByKey(key, textFormatArgs);
        var text = Need<TextGraphic>();
        text.Content = content;

        var style = text.Style;
        if (defaultFontSize == -1) defaultFontSize = (int)style.Size;
        else style = style with { Size = defaultFontSize };
        if (Array.Find(languageFontSizes, size => size.language == GetLanguage()) is { } own)
        {
            if (own.fontSize > 0) style = style with { Size = own.fontSize };
            if (own.lineSpacing > 0) style = style with { LineSpacing = own.lineSpacing };
        }

        text.Style = style;
        if (text is Text && layoutRebuildObject is not null) Stage.Canvases.Rebuild(layoutRebuildObject);
    }

    public string GetTextKey() => textKey;

    public void ApplyToText()
    {
        SetTextKey(textKey);
        if (Get<Text>() is { } text) onApplyToNext?.Invoke(text);
    }

    protected override void OnCreated() => Init();

    protected override void OnStarted() => Followers.Value.Add(this);

    protected override void OnDestroyed() => Followers.Value.Remove(this);

    private static TextTable Load(LanguageEnum language)
    {
        var name = language switch { LanguageEnum.English => "en", LanguageEnum.Japan => "Japan", _ => "cn" };
        return TextTable.Load(Stage.Current.Resources, $"TextAutoLanguage2/{name}");
    }
}
