/*
 * Reads the levels, whose rows grow with the number of their monsters.
 */
namespace Fletchwise.Games.Wall.Tables;

/// <summary>"process.csv": the levels.</summary>
public sealed class ProcessModule : Table<ProcessModule, int, ProcessData>
{
    private const int FirstWeight = 3;

    public IReadOnlyDictionary<int, ProcessData> processDataDic => Rows;

    /// <summary>
    /// An unknown level gives id 0 and null lists.
    /// </summary>
    public ProcessData GetData(int level) => Rows.GetValueOrDefault(level);

    protected override (int, ProcessData) Read(string[] cells)
    {
        var id = CSVUtils.Whole(cells[0]);
        var monsters = CSVUtils.Wholes(cells[2]);
        var weights = new List<List<int>>(monsters.Count);
        // One cell of weights for each monster, then the times: with 3 monsters the weights are in
        // cells 3 to 5 and the times in cell 6.
        for (var i = 0; i < monsters.Count; i++) weights.Add(CSVUtils.Wholes(cells[FirstWeight + i]));
        var times = cells[FirstWeight + monsters.Count].Split('|').Select(CSVUtils.Real).ToList();
        if (times.Count != monsters.Count) throw new FormatException($"{monsters.Count} monsters and {times.Count} times");
        return (id, new ProcessData(id, monsters, weights, times));
    }
}
