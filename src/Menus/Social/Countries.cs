using Fletchwise.App.Texts;
using Fletchwise.Engine.Scenes;
using Fletchwise.Menus.Dialogs;

namespace Fletchwise.Menus.Social;

/// <summary>The names of countries, each looked up once: rankings have the same few on hundreds of rows.</summary>
internal static class Countries
{
    private static readonly Slot<Dictionary<(LanguageEnum, string), string>> Names = new(static () => []);

    /// <param name="code">as the server keeps it</param>
    /// <returns>the code itself, where the table doesn't know it</returns>
    public static string NameOf(string code)
    {
        var key = (TextAutoLanguage2.GetLanguage(), code);
        if (Names.Value.TryGetValue(key, out var name)) return name;
        name = GPSTool.NameOf(code, "", "");
        return Names.Value[key] = name == "" ? code : name;
    }
}
