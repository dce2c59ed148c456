using System.Numerics;

namespace Fletchwise.Games.Wall.Tables;

/// <summary>"wayPoint.csv": the ways that monsters take, by the place where they begin.</summary>
public sealed class WayPointModule : Table<WayPointModule, int, WayPointData>
{
    private const int FirstPoint = 3;

    public IReadOnlyDictionary<int, WayPointData> wayPointDataDic => Rows;

    public WayPointData GetData(int id) => Rows.GetValueOrDefault(id);

    public IReadOnlyDictionary<int, WayPointData> GetWayPointDic() => Rows;

    /// <summary>In the order of the table.</summary>
    public List<WayPointData> GetDataByGroup(int spawnGroup)
    {
        var ways = new List<WayPointData>();
        foreach (var way in Rows.Values)
            if (way.spawnGroup == spawnGroup)
                ways.Add(way);
        return ways;
    }

    protected override (int, WayPointData) Read(string[] cells)
    {
        var points = new List<Vector2>();
        for (var i = FirstPoint; i < cells.Length; i++)
        {
            var point = cells[i].Trim('"').Split('|');
            points.Add(new Vector2(CSVUtils.Real(point[0]), CSVUtils.Real(point[1])));
        }

        var id = CSVUtils.Whole(cells[0]);
        return (id, new WayPointData(id, CSVUtils.Whole(cells[1]), CSVUtils.Whole(cells[2]), points));
    }
}
