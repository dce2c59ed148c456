using Fletchwise.Engine.Typography;
using Fletchwise.Ui.Elements;

namespace Fletchwise.Game.App.Texts;

/// <summary>Gives the elements of screens their texts in the player's language.</summary>
internal sealed class GameWords : IWords
{
    public GameWords()
    {
        TextAutoLanguage2.Init();
        TextAutoLanguage2.OnLanguageChanged += _ => Changed?.Invoke();
    }

    public event Action? Changed;

    // Messages of the server come in Chinese: there the text itself is the key.
    public string Of(string key, params object?[] arguments) => key.Length > 0 && LineBreaks.IsCjk(key[0])
        ? TextAutoLanguage2.GetTextByCNKey(key)
        : TextAutoLanguage2.GetTextByKey(key, arguments);
}
