/*
 * Reads what each monster is worth, how fast it is and how its weapons are weighted, by its id.
 */
namespace Fletchwise.Games.Wall.Tables;

/// <summary>"monster.csv"</summary>
public sealed class MonsterModule : Table<MonsterModule, int, MonsterData>
{
    private const int FirstWeapon = 2, Weapons = 3;

    public IReadOnlyDictionary<int, MonsterData> monsterDataDic => Rows;

    /// <summary>
    /// An unknown id gives zeros and a null weponWeight.
    /// </summary>
    public MonsterData GetData(int id) => Rows.GetValueOrDefault(id);

    protected override (int, MonsterData) Read(string[] cells)
    {
        var weights = new List<int>(Weapons);
        // Only the part after the bar counts: "7|30" gives 30.
        for (var i = FirstWeapon; i < FirstWeapon + Weapons; i++)
            weights.Add(CSVUtils.Whole(cells[i].Trim('"').Split('|')[1]));
        return (CSVUtils.Whole(cells[0]), new MonsterData(weights, CSVUtils.Whole(cells[5]), CSVUtils.Whole(cells[6])));
    }
}
