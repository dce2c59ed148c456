namespace Fletchwise.App.Texts;

public sealed class MissingTextException(string key)
    : Exception($"No text '{key}': every language needs it in its table below content/texts.");
