namespace Fletchwise.Ui.Elements;

/// <summary>The game's texts by key, in the language that it speaks now.</summary>
public interface IWords
{
    /// <summary>Every text that is shown has to be asked for again.</summary>
    event Action? Changed;

    string Of(string key, params object?[] arguments);
}
