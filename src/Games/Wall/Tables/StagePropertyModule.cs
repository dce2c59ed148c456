/*
 * Reads the numbers of each kind of prop; an empty cell counts as 0, except for the key, which
 * must be a number.
 */
namespace Fletchwise.Games.Wall.Tables;

/// <summary>"stageProperty.csv", by the number of the prop's kind.</summary>
public sealed class StagePropertyModule : Table<StagePropertyModule, int, StagePropertyData>
{
    public IReadOnlyDictionary<int, StagePropertyData> stagePropDataDic => Rows;

    public StagePropertyData GetData(int id) => Rows.GetValueOrDefault(id);

    protected override (int, StagePropertyData) Read(string[] cells)
    {
        // Cell 1 is not read.
        return (CSVUtils.Whole(cells[0]), new StagePropertyData(Whole(2), Whole(3), Real(4), Whole(5), Whole(6)));

        int Whole(int column) => cells[column] == "" ? 0 : CSVUtils.Whole(cells[column]);
        float Real(int column) => cells[column] == "" ? 0 : CSVUtils.Real(cells[column]);
    }
}
