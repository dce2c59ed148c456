using Fletchwise.Engine.Scenes;

namespace Fletchwise.App.Texts;

/// <summary>Elements that write what a text table of their language says.</summary>
internal sealed class TextFollowers<T>(Func<LanguageEnum, TextTable> load, Action<T> show) : LanguageFollowers<T>(show)
    where T : Component
{
    private TextTable? table; // null: not asked for yet, or it can't be read

    public TextTable Table
    {
        get
        {
            Init();
            return table ?? throw new InvalidOperationException("The text table could not be read: the log tells why.");
        }
    }

    public override void Change(LanguageEnum language)
    {
        table = load(language);
        base.Change(language);
    }
}
