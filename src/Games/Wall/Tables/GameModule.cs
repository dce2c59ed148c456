using System.Globalization;
using System.Numerics;
using Fletchwise.Engine.Time;

namespace Fletchwise.Games.Wall.Tables;

/// <summary>"global.csv": what counts for the whole game.</summary>
public sealed class GameModule : Table<GameModule, string, string>
{
    private const double SecondsBefore = 0.2;

    public IReadOnlyDictionary<string, string> globalDataDic => Rows;

    public override IEnumerator<Wait> LoadCSV(string fileName, Action callback)
    {
        yield return Wait.Seconds(SecondsBefore);
        for (var load = base.LoadCSV(fileName, callback); load.MoveNext();) yield return load.Current;
    }

    /// <summary>-1: there is no such number</summary>
    public float GetData(string key)
        => Rows.TryGetValue(key, out var value) && !key.Contains("RGB")
            && float.TryParse(value, NumberStyles.Float, CultureInfo.InvariantCulture, out var number) ? number : -1;

    /// <summary>Of "a|b"; (0, 0) where there is no such pair.</summary>
    public Vector2 GetDoubleParams(string key)
        => Rows.TryGetValue(key, out var value) && value.Split('|') is [var first, var second, ..]
            ? new Vector2(CSVUtils.Real(first), CSVUtils.Real(second))
            : Vector2.Zero;

    /// <summary>As it stands in the table; empty: there is no such colour.</summary>
    public string GetRGB(string key) => key.Contains("RGB") ? Rows.GetValueOrDefault(key, "") : "";

    protected override (string, string) Read(string[] cells) => (cells[0], cells[1]);
}
