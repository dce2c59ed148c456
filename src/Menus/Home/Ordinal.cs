using Fletchwise.App.Texts;

namespace Fletchwise.Menus.Home;

/// <summary>A place in a ranking, as the language of the game counts. Only English puts an ending to the number.</summary>
public sealed record Ordinal(int Rank)
{
    public override string ToString() => TextAutoLanguage2.GetLanguage() == LanguageEnum.English ? Rank + Ending : $"{Rank}";

    private string Ending => (Rank % 100, Rank % 10) switch
    {
        (11 or 12 or 13, _) => "th",
        (_, 1) => "st",
        (_, 2) => "nd",
        (_, 3) => "rd",
        _ => "th",
    };
}
