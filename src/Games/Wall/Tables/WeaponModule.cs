namespace Fletchwise.Games.Wall.Tables;

/// <summary>"weapon.csv"</summary>
public sealed class WeaponModule : Table<WeaponModule, int, WeaponData>
{
    public IReadOnlyDictionary<int, WeaponData> weaponDataDic => Rows;

    public WeaponData GetData(int id) => Rows.GetValueOrDefault(id);

    protected override (int, WeaponData) Read(string[] cells)
        => (CSVUtils.Whole(cells[0]), new WeaponData(CSVUtils.Whole(cells[2]), CSVUtils.Whole(cells[3]), cells[4]));
}
