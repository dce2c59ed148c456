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

    public string Of(string key, params object?[] arguments) => TextAutoLanguage2.GetTextByKey(key, arguments);
}
