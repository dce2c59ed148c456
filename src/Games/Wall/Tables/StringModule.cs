namespace Fletchwise.Games.Wall.Tables;

/// <summary>"strings.csv": the few words that the game has of its own.</summary>
public sealed class StringModule : Table<StringModule, string, StringData>
{
    public IReadOnlyDictionary<string, StringData> stringDataDic => Rows;

    /// <summary>In the language of the game; empty: it has no such text.</summary>
    public string GetData(string key)
    {
        if (!Rows.TryGetValue(key, out var text)) return "";
        return GameMananger.GetInstance().Language switch
        {
            LanguageType.CH => text.CH,
            LanguageType.EN => text.EN,
            LanguageType.JP => text.JP,
            _ => "",
        };
    }

    protected override (string, StringData) Read(string[] cells) => (cells[0], new StringData(cells[1], cells[2], cells[3]));
}
