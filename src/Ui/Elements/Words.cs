using Fletchwise.Engine.Scenes;

namespace Fletchwise.Ui.Elements;

/// <summary>
/// Where elements take their texts from. Whoever starts the game says so once; before that, they show the keys.
/// </summary>
public static class Words
{
    private static readonly Slot<IWords> source = new(() => new Keys());

    public static IWords Source { get => source.Value; set => source.Value = value; }

    /// <summary>A text that is missing is seen as its key and told in the log: the rest of the screen stands.</summary>
    public static string Of(string key, params object?[] arguments)
    {
        try { return Source.Of(key, arguments); }
        catch (Exception exception)
        {
            Stage.Current.Log.Error($"The text '{key}' can't be shown", exception);
            return key;
        }
    }

    private sealed class Keys : IWords
    {
        public event Action? Changed { add { } remove { } }

        public string Of(string key, params object?[] arguments) => key;
    }
}
